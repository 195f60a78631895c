import type { ReactNode } from 'react'
import { StyleSheet, Text, TouchableOpacity, type StyleProp, type ViewStyle } from 'react-native'
import { findColor } from '@/components/widget/ColorTheme'
import { unit } from '@/components/widget/layout'

type GreenButtonProps = { title: string; icon?: ReactNode; enabled?: boolean; onPress: () => void; style?: StyleProp<ViewStyle> }

export function GreenButton({ title, icon, enabled = true, onPress, style }: GreenButtonProps) {
  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-disabled={!enabled}
      disabled={!enabled}
      onPress={onPress}
      style={[styles.button, !enabled && styles.off, style]}
    >
      {icon}
      <Text style={styles.title}>{title}</Text>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: unit(10),
    height: unit(80),
    borderRadius: unit(40),
    backgroundColor: findColor('btn_border_chose'),
  },
  off: { opacity: 0.6 },
  title: { color: '#fff', fontSize: unit(32), fontWeight: '600' },
})
