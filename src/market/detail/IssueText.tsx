import { StyleSheet, Text } from 'react-native'
import type { Count } from '@/base/records'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import { shortPeriod } from './predictionFormat'

export const IssueText = ({ period }: { period?: Count }) => (
  <Text style={styles.text}>
    第<Text style={styles.number}>{shortPeriod(period)}</Text>期
  </Text>
)

const styles = StyleSheet.create({
  text: { color: findColor('home_string_0'), fontSize: unit(30), lineHeight: unit(38) },
  number: { color: findColor('home_string_sp'), fontWeight: '600' },
})
