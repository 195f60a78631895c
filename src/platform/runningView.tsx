import { type ReactElement, useLayoutEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import type { RunningViewProps } from './types'

/** Runs along a line at an even pace, over and over. */
export function RunningView({ from, to, duration, style, ...view }: RunningViewProps): ReactElement {
  const [offset] = useState(() => new Animated.Value(from))
  // A layout effect, since those end while another screen covers this one.
  useLayoutEffect(() => {
    if (duration === 0) return
    const run = () =>
      Animated.timing(offset, { toValue: to, duration, easing: Easing.linear, useNativeDriver: true, isInteraction: false }).start(
        ({ finished }) => {
          if (!finished) return
          offset.setValue(from)
          run()
        },
      )
    run()
    return () => offset.stopAnimation()
  }, [offset, from, to, duration])
  return <Animated.View {...view} style={[style, { transform: [{ translateX: offset }] }]} />
}
