import type { ReactElement } from 'react'
import { View, type ViewStyle } from 'react-native'
import type { ShrinkingViewProps } from './types'

/** The browser does it by itself: for each step of a script it would paint the list below anew. */
export function ShrinkingView({ isShrunk, lift = 0, duration, style, ...view }: ShrinkingViewProps): ReactElement {
  const transition = { transitionProperty: 'transform', transitionDuration: `${duration}ms` } as ViewStyle
  return <View {...view} style={[style, transition, { transform: [{ translateY: -lift }, { scale: isShrunk ? 0 : 1 }] }]} />
}
