import { useEffect, useRef, type ComponentRef } from 'react'
import type { ScrollView, View } from 'react-native'

type Box = ComponentRef<typeof View>

const SCROLL_DELAY_MS = 300
/** So long the rows may still grow, those above the comments and those that make room below. */
const SETTLING_MS = 3000

/** Takes the reader to the heading above the comments, each time that `visits` counts one more. */
export function useScrollToComments(visits: number, areLoaded: boolean) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null)
  const heading = useRef<Box>(null)
  const done = useRef(0)
  const isSettling = useRef(false)
  const stop = useRef(() => {})

  // Measured, since in a browser a list does not hear that a row was pushed down by the rows above it.
  const scroll = () => {
    const content = scroller.current?.getInnerViewRef?.() as Box | null | undefined
    if (!content || !heading.current) return
    const y = heading.current.getBoundingClientRect().top - content.getBoundingClientRect().top
    scroller.current?.scrollTo({ y, animated: true })
  }

  useEffect(() => {
    if (!areLoaded || done.current === visits) return
    const start = setTimeout(() => {
      done.current = visits
      isSettling.current = true
      scroll()
    }, SCROLL_DELAY_MS)
    const end = setTimeout(() => (isSettling.current = false), SCROLL_DELAY_MS + SETTLING_MS)
    const clear = () => [start, end].forEach(clearTimeout)
    stop.current = () => {
      clear()
      done.current = visits
      isSettling.current = false
    }
    return clear
  }, [areLoaded, visits])

  return {
    heading,
    /** For the scroll view. */
    scrolling: {
      ref: scroller,
      onContentSizeChange: () => void (isSettling.current && scroll()),
      // Whoever touches the list has taken it in hand, also before it sets out.
      onTouchStart: () => stop.current(),
    },
  }
}
