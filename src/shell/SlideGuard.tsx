import { type ReactElement, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { navigationRef, topScreen } from '@/app/navigation'
import { screensSlide } from '@/platform/screensSlide'

/**
 * A slide that another one interrupts never reports its end. Where nothing slides, a screen stands before the second half
 * of a double tap comes.
 */
const LONGEST_MS = screensSlide ? 700 : 300

let endSlide = (): void => {}

/** The root stack tells here that a screen stands still, or is gone: closed ones stay until they have slid out. */
export const announceStandstill = (): void => {
  if (screensSlide) endSlide()
}

/** Catches every touch while a screen slides: a second tap would hit what comes to lie under the finger. */
export function SlideGuard(): ReactElement | null {
  const [isSliding, setSliding] = useState(false)

  useEffect(() => {
    let top = topScreen()
    let timer: ReturnType<typeof setTimeout> | undefined
    endSlide = () => {
      clearTimeout(timer)
      setSliding(false)
    }
    const unsubscribe = navigationRef.addListener('state', () => {
      const former = top
      top = topScreen()
      if (top === former) return
      setSliding(true)
      clearTimeout(timer)
      // The time runs from when the next screen is drawn.
      timer = setTimeout(() => (timer = setTimeout(endSlide, LONGEST_MS)))
    })
    return () => {
      unsubscribe()
      clearTimeout(timer)
    }
  }, [])

  return isSliding ? <View testID="slideGuard" style={StyleSheet.absoluteFill} /> : null
}
