import { useCallback, useEffect, useLayoutEffect, useReducer, useRef, useState, type ComponentRef } from 'react'
import type { View } from 'react-native'
import { MasonryLayout } from './masonryLayout'
import { useScrollTracker } from './TrackedScrollView'

type Box = ComponentRef<typeof View>

/** Where nobody tells what shows, everything does. */
const EVERYTHING = { offset: 0, start: 0, height: Infinity }

/** Chooses the cards to draw as the list scrolls, and gives notice of its end. */
export function useMasonryLayout(keys: readonly string[], columnCount: number, endThreshold: number, onEndReached?: () => void) {
  const tracker = useScrollTracker()
  const box = useRef<Box>(null)
  const [cardViews] = useState(() => new Map<string, Box>())
  const [layout] = useState(() => new MasonryLayout())
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  layout.setCards(keys, columnCount)

  const look = useCallback(() => layout.scrollTo(tracker?.findVisiblePart(box.current) ?? EVERYTHING), [layout, tracker])
  const measure = useCallback(() => {
    if (layout.measure((key) => heightOf(cardViews.get(key)))) redraw()
  }, [layout, cardViews])

  const signalledAt = useRef(0)
  const watchEnd = useRef(() => {})
  useEffect(() => {
    watchEnd.current = () => {
      const isNear = tracker !== null && layout.remaining < layout.visible.height * endThreshold
      if (isNear && signalledAt.current !== keys.length) onEndReached?.()
      signalledAt.current = isNear ? keys.length : 0
    }
    watchEnd.current()
  })

  // After every drawing and before it is seen, so that nothing jumps.
  useLayoutEffect(() => {
    const isFirst = layout.columns.every(({ end }) => end === 0)
    if (look() || (isFirst && layout.drawMore())) redraw()
    measure()
  })
  useEffect(() => {
    const frame = requestAnimationFrame(() => layout.drawMore() && redraw())
    return () => cancelAnimationFrame(frame)
  })
  useEffect(
    () =>
      tracker?.listen((change) => {
        const isMoved = look()
        if (layout.drawMore() || isMoved || change === 'layout') redraw()
        watchEnd.current()
      }),
    [tracker, layout, look],
  )

  return { box, cardViews, columns: layout.columns, measure }
}

/** Nothing while its screen is hidden or zooms into view. */
function heightOf(view?: Box): number | undefined {
  if (!view?.getBoundingClientRect) return undefined
  const { width, height } = view.getBoundingClientRect()
  return width > 0 && Math.abs(width - view.offsetWidth) <= 1 ? height : undefined
}
