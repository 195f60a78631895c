import { type ReactElement, useMemo } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import type { RunningViewProps } from './types'

/** The style sheet takes a step's styles as CSS has them: of a list of transforms it makes nothing. */
const step = (offset: number) => ({ transform: `translateX(${offset}px)` })

/** The browser runs it by itself: frames drawn by a script would take a third of a slow processor. */
export function RunningView({ from, to, duration, style, ...view }: RunningViewProps): ReactElement {
  const { run } = useMemo(() => {
    const animation = {
      animationKeyframes: { from: step(from), to: step(to) },
      animationDuration: `${duration}ms`,
      animationTimingFunction: 'linear',
      animationIterationCount: 'infinite',
    }
    return StyleSheet.create({ run: { ...step(from), ...(duration > 0 && animation) } as ViewStyle })
  }, [from, to, duration])
  return <View {...view} style={[style, run]} />
}
