import { StyleSheet, Text, TouchableOpacity } from 'react-native'
import { ForwardArrow } from '@/components/drawing/ForwardArrow'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'
import type { Setting } from './settingRows'

const ARROW = unit(36)

export function SettingRow({ label, icon: Icon, open, isLast }: Setting & { isLast: boolean }) {
  return (
    <TouchableOpacity accessibilityRole="button" activeOpacity={0.6} onPress={open} style={[styles.row, !isLast && styles.divided]}>
      <Icon color={findColor('home_string_2')} />
      <Text style={styles.label}>{label}</Text>
      <ForwardArrow width={ARROW} color={findColor('home_string_1')} />
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: unit(120),
    paddingHorizontal: unit(32),
  },
  divided: { borderBottomWidth: 1, borderBottomColor: findColor('search_not_chose') },
  label: {
    flex: 1,
    marginLeft: unit(24),
    fontSize: unit(32),
    color: findColor('home_string_0'),
  },
})
