import { useEffect, useRef, type ComponentRef } from 'react'
import type { FlatList, ScrollView, View } from 'react-native'

type Box = ComponentRef<typeof View>

const SCROLL_DELAY_MS = 300
/** So long the rows may still grow, those above the comments and those that make room below. */
const SETTLING_MS = 3000

/** Takes a reader who comes for the comments to the heading above them, once. */
export function useScrollToComments<Row>(isWanted: boolean, areLoaded: boolean) {
  const list = useRef<FlatList<Row>>(null)
  const heading = useRef<Box>(null)
  const isDone = useRef(!isWanted)
  const isSettling = useRef(false)

  // Measured, since in a browser a list does not hear that a row was pushed down by the rows above it.
  const scroll = () => {
    const scroller = list.current?.getNativeScrollRef() as ComponentRef<typeof ScrollView> | null | undefined
    const content = scroller?.getInnerViewRef?.() as Box | null | undefined
    if (!content || !heading.current) return
    const offset = heading.current.getBoundingClientRect().top - content.getBoundingClientRect().top
    list.current?.scrollToOffset({ offset, animated: true })
  }

  useEffect(() => {
    if (!areLoaded || isDone.current) return
    const start = setTimeout(() => {
      isDone.current = true
      isSettling.current = true
      scroll()
    }, SCROLL_DELAY_MS)
    const end = setTimeout(() => (isSettling.current = false), SCROLL_DELAY_MS + SETTLING_MS)
    return () => [start, end].forEach(clearTimeout)
  }, [areLoaded])

  return {
    heading,
    /** For the list. */
    scrolling: {
      ref: list,
      onContentSizeChange: () => void (isSettling.current && scroll()),
      onTouchStart: () => void (isSettling.current = false),
    },
  }
}
