import { useEffect, useRef, type ComponentRef } from 'react'
import type { ScrollView, View } from 'react-native'

type Scroller = ComponentRef<typeof ScrollView>
type Box = ComponentRef<typeof View>

const SCROLL_DELAY_MS = 300
/** So long the rows may still grow, those above the comments and those that make room below. */
const SETTLING_MS = 3000

/** Measured, since in a browser a list does not hear that a row was pushed down by the rows above it. */
function scrollTo(scroller: Scroller | null, place: Box | null | undefined, animated: boolean): void {
  const content = scroller?.getInnerViewRef?.() as Box | null | undefined
  if (!content || !place) return
  const y = place.getBoundingClientRect().top - content.getBoundingClientRect().top
  scroller?.scrollTo({ y, animated })
}

/** Takes the reader to the heading above the comments, each time that `visits` counts one more. */
export function useScrollToComments(visits: number, areLoaded: boolean) {
  const scroller = useRef<Scroller>(null)
  const heading = useRef<Box>(null)
  const done = useRef(0)
  const isSettling = useRef(false)
  const stop = useRef(() => {})

  const scroll = () => scrollTo(scroller.current, heading.current, true)
  // A browser would scroll on under the finger, and press another row.
  const halt = () => scrollTo(scroller.current, scroller.current?.getNativeScrollRef?.() as Box | null | undefined, false)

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
      onTouchStart: () => {
        if (isSettling.current) halt()
        stop.current()
      },
    },
  }
}
