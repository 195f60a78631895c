import { memo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import { amountText } from '@/market/balance'

/** A balance above a form that spends it. */
export const BalanceLine = memo(({ label, amount }: { label: string; amount: number | undefined }) => (
  <View style={styles.block}>
    <Text style={styles.label}>{label}</Text>
    <Text numberOfLines={1} adjustsFontSizeToFit style={styles.amount}>
      {amountText(amount)}
    </Text>
  </View>
))

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: unit(8), paddingHorizontal: unit(40), paddingTop: unit(48), paddingBottom: unit(24) },
  label: { color: findColor('home_string_2'), fontSize: unit(28) },
  amount: {
    color: findColor('home_string_0'),
    fontSize: unit(72),
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
    lineHeight: unit(92),
  },
})
