import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native'
import { CloseMark } from '@/components/drawing/CloseMark'
import { IconButton } from '@/components/widget/IconButton'
import { calculateResponsiveWidth } from '@/components/widget/layout'

const emojis = Array.from(
  '😀😁😂🤣😊😍🥰😘😎🤩🤔🤨😐🙄😏😴😭😢😅😓😱😡🤯🥳🤗🤝👍👎👏🙏💪👌✌🤞👋🔥💯💰💎🎉🎁🏆🥇🎯🎲🍀🌟⭐🌙☀🌈❤💔💖🐭🐮🐯🐰🐲🐍🐴🐑🐵🐔🐶🐷🐟🐦🌹🌸🍻🍵🍉🍎🧧🏮🧨🀄',
)
const MOST_RECENT = 8

/** Newest first. */
let recent: string[] = []

/** Characters to put into a text, those used last in front. */
export function EmojiSheet({ onChoose, onClose }: { onChoose: (emoji: string) => void; onClose: () => void }) {
  const choose = (emoji: string) => {
    recent = [emoji, ...recent.filter((other) => other !== emoji)].slice(0, MOST_RECENT)
    onChoose(emoji)
  }
  return (
    <View style={styles.sheet}>
      <IconButton size={CLOSE_SIZE} label="关闭表情" onPress={onClose} style={styles.close}>
        <CloseMark width={CLOSE_SIZE} />
      </IconButton>
      <FlatList
        data={[...recent, ...emojis.filter((emoji) => !recent.includes(emoji))]}
        numColumns={8}
        keyExtractor={(emoji) => emoji}
        keyboardShouldPersistTaps="always"
        renderItem={({ item }) => (
          <Pressable accessibilityRole="button" onPress={() => choose(item)} style={styles.cell}>
            <Text style={styles.emoji}>{item}</Text>
          </Pressable>
        )}
      />
    </View>
  )
}

const CLOSE_SIZE = calculateResponsiveWidth(36)

const styles = StyleSheet.create({
  sheet: {
    height: calculateResponsiveWidth(600),
    paddingHorizontal: calculateResponsiveWidth(15),
    borderTopLeftRadius: calculateResponsiveWidth(24),
    borderTopRightRadius: calculateResponsiveWidth(24),
    backgroundColor: '#fff',
  },
  close: { alignSelf: 'flex-end', margin: calculateResponsiveWidth(16) },
  cell: { alignItems: 'center', justifyContent: 'center', width: calculateResponsiveWidth(90), height: calculateResponsiveWidth(90) },
  emoji: { fontSize: calculateResponsiveWidth(52) },
})
