import { type ReactElement, useMemo } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import type { RunningViewProps } from './types'

const at = (translateX: number) => ({ transform: [{ translateX }] })

/** The browser runs it by itself: frames drawn by a script would take a third of a slow processor. */
export function RunningView({ from, to, duration, style, ...view }: RunningViewProps): ReactElement {
  const { run } = useMemo(() => {
    const animation = {
      animationKeyframes: { from: at(from), to: at(to) },
      animationDuration: `${duration}ms`,
      animationTimingFunction: 'linear',
      animationIterationCount: 'infinite',
    }
    return StyleSheet.create({ run: { ...at(from), ...(duration > 0 && animation) } as ViewStyle })
  }, [from, to, duration])
  return <View {...view} style={[style, run]} />
}
