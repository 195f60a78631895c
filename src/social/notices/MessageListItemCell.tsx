import { memo } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { usePreventDoubleClick } from '@/base/usePreventDoubleClick'
import { ForwardArrow } from '@/components/drawing/ForwardArrow'
import { findColor } from '@/components/widget/ColorTheme'
import { HtmlView } from '@/components/widget/HtmlView'
import { unit } from '@/components/widget/layout'
import { dayOfMessage, type SystemMessage } from '@/social/SystemMessage'
import { UnreadDot } from '@/social/UnreadDot'

type MessageListItemCellProps = { data: SystemMessage; onGalleryClick?: (message: SystemMessage) => void }

/** A message with the beginning of its text. */
export const MessageListItemCell = memo(function MessageListItemCell({ data, onGalleryClick }: MessageListItemCellProps) {
  const { title, content = '', isRead } = data
  const open = usePreventDoubleClick(() => onGalleryClick?.(data))
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        {!isRead && <UnreadDot />}
        <Text style={styles.day}>{dayOfMessage(data)}</Text>
      </View>
      <HtmlView html={content} contentWidth={unit(650)} baseStyle={styles.text} numberOfLines={3} />
      <Pressable accessibilityRole="link" onPress={open} style={({ pressed }) => [styles.more, pressed && styles.pressed]}>
        <Text style={styles.moreText}>查看更多</Text>
        <ForwardArrow width={unit(30)} color={findColor('home_string_1')} />
      </Pressable>
    </View>
  )
})

const styles = StyleSheet.create({
  card: { marginTop: unit(20), marginHorizontal: unit(20), paddingHorizontal: unit(30), borderRadius: unit(20), backgroundColor: '#fff' },
  head: { flexDirection: 'row', alignItems: 'center', gap: unit(12), paddingTop: unit(26), paddingBottom: unit(12) },
  title: { maxWidth: unit(530), color: findColor('home_string_0'), fontSize: unit(32), fontWeight: '700', lineHeight: unit(46) },
  day: { flex: 1, color: findColor('home_string_1'), fontSize: unit(24), textAlign: 'right' },
  text: { color: findColor('home_string_2'), fontSize: unit(28), lineHeight: unit(44) },
  more: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: unit(80),
    marginTop: unit(20),
    borderTopWidth: unit(1),
    borderTopColor: findColor('livelottery_chatRoom_bottomLine'),
  },
  pressed: { opacity: 0.6 },
  moreText: { color: findColor('home_string_2'), fontSize: unit(28) },
})
