import { type ReactElement, useLayoutEffect, useState } from 'react'
import { Animated } from 'react-native'
import type { ShrinkingViewProps } from './types'

/** Shrinks to nothing and grows back, each within `duration` milliseconds. */
export function ShrinkingView({ isShrunk, duration, style, ...view }: ShrinkingViewProps): ReactElement {
  const toValue = isShrunk ? 0 : 1
  const [scale] = useState(() => new Animated.Value(toValue))
  useLayoutEffect(() => Animated.timing(scale, { toValue, duration, useNativeDriver: true }).start(), [scale, toValue, duration])
  return <Animated.View {...view} style={[style, { transform: [{ scale }] }]} />
}
