import { LinearGradient } from 'expo-linear-gradient'
import type { ReactElement } from 'react'
import { StyleSheet } from 'react-native'

export function GradientHeaderBackground({ colors }: { colors: readonly [string, string] }): ReactElement {
  return <LinearGradient colors={colors} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={StyleSheet.absoluteFill} />
}
