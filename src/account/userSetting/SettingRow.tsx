import { StyleSheet, Text, TouchableOpacity } from 'react-native'
import { ForwardArrow } from '@/components/drawing/ForwardArrow'
import { ColorTheme } from '@/components/widget/ColorTheme'
import { calculateResponsiveWidth } from '@/components/widget/layout'
import type { Setting } from './settingRows'

const ARROW = calculateResponsiveWidth(36)

export function SettingRow({ label, icon: Icon, open, isLast }: Setting & { isLast: boolean }) {
  return (
    <TouchableOpacity accessibilityRole="button" activeOpacity={0.6} onPress={open} style={[styles.row, !isLast && styles.divided]}>
      <Icon color={ColorTheme.findColor('home_string_2')} />
      <Text style={styles.label}>{label}</Text>
      <ForwardArrow width={ARROW} color={ColorTheme.findColor('home_string_1')} />
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: calculateResponsiveWidth(120),
    paddingHorizontal: calculateResponsiveWidth(32),
  },
  divided: { borderBottomWidth: 1, borderBottomColor: ColorTheme.findColor('search_not_chose') },
  label: {
    flex: 1,
    marginLeft: calculateResponsiveWidth(24),
    fontSize: calculateResponsiveWidth(32),
    color: ColorTheme.findColor('home_string_0'),
  },
})
