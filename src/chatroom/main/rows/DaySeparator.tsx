import { StyleSheet, Text, View } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import { formatHistoryDateSeparatorLabel } from '@/room/displayItems'

export const DaySeparator = ({ time }: { time: number }) => (
  <View style={styles.row}>
    <View style={styles.line} />
    <Text style={styles.label}>{formatHistoryDateSeparatorLabel(time)}</Text>
    <View style={styles.line} />
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: unit(16), paddingVertical: unit(24) },
  line: { width: unit(80), height: StyleSheet.hairlineWidth, backgroundColor: findColor('home_string_1') },
  label: { color: findColor('home_string_1'), fontSize: unit(24), lineHeight: unit(33) },
})
