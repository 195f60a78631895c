import { startTransition, useEffect, useEffectEvent, useLayoutEffect, useReducer, useRef, useState, type ComponentRef } from 'react'
import type { View } from 'react-native'
import { createCardPace } from './cardPace'
import { MasonryLayout } from './masonryLayout'
import { useScrollTracker } from './TrackedScrollView'

type Box = ComponentRef<typeof View>

/** Where nobody tells what shows, everything does. */
const EVERYTHING = { offset: 0, height: Infinity }

/** Chooses the cards to draw as the list scrolls. */
export function useMasonryLayout(keys: readonly string[], columnCount: number, onScroll: (layout: MasonryLayout) => void) {
  const tracker = useScrollTracker()
  const box = useRef<Box>(null)
  const [cardViews] = useState(() => new Map<string, Box>())
  const [layout] = useState(() => new MasonryLayout())
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  const filledKeys = useRef<readonly string[]>(null)
  const hasNewContent = useRef(false)
  layout.setCards(keys, columnCount)

  const measure = () => {
    const start = tracker?.findStart(box.current) ?? 0
    const isMoved = layout.measure(start, (key) => heightOf(cardViews.get(key)), hasNewContent.current)
    hasNewContent.current = false
    if (isMoved) redraw()
  }

  // After every drawing and before it is seen, so that nothing jumps and the first screen comes whole.
  useLayoutEffect(() => {
    measure()
    if (filledKeys.current === keys) return
    layout.scrollTo(tracker?.visible ?? EVERYTHING)
    if (layout.drawVisible()) redraw()
    else filledKeys.current = keys
  })

  const [pace] = useState(() =>
    createCardPace(() => {
      const isNew = layout.drawNearest()
      if (isNew) startTransition(redraw)
      return isNew
    }, tracker?.flight),
  )
  useEffect(() => pace.continue())
  useEffect(() => pace.stop, [pace])

  const tell = useEffectEvent(() => onScroll(layout))
  useEffect(() => tell())
  useEffect(
    () =>
      tracker?.listen((isNew) => {
        hasNewContent.current ||= isNew
        if (layout.scrollTo(tracker.visible) || isNew) redraw()
        pace.continue()
        tell()
      }),
    [tracker, layout, pace],
  )

  return { box, cardViews, layout, measure }
}

/** Nothing while its screen is hidden or zooms into view. */
function heightOf(view?: Box): number | undefined {
  if (!view?.getBoundingClientRect) return undefined
  const { width, height } = view.getBoundingClientRect()
  return width > 0 && Math.abs(width - view.offsetWidth) <= 1 ? height : undefined
}
