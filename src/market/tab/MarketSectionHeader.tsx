import { Pressable, StyleSheet, Text, View } from 'react-native'
import { usePreventDoubleClick } from '@/base/usePreventDoubleClick'
import { ForwardArrow } from '@/components/drawing/ForwardArrow'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'

export function MarketSectionHeader({ title, onMore }: { title: string; onMore: () => void }) {
  const press = usePreventDoubleClick(onMore)
  return (
    <View style={styles.row}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Pressable accessibilityRole="link" accessibilityLabel="更多" hitSlop={12} onPress={press} style={styles.more}>
        <Text style={styles.moreText}>更多</Text>
        <ForwardArrow width={unit(28)} color={GREY} />
      </Pressable>
    </View>
  )
}

const GREY = findColor('home_string_1')

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: unit(72), paddingHorizontal: unit(24) },
  title: { color: findColor('home_string_0'), fontSize: unit(34), fontWeight: '700' },
  more: { flexDirection: 'row', alignItems: 'center' },
  moreText: { color: GREY, fontSize: unit(26) },
})
