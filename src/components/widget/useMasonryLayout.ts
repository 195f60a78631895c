import { startTransition, useCallback, useEffect, useLayoutEffect, useReducer, useRef, useState, type ComponentRef } from 'react'
import type { View } from 'react-native'
import { MasonryLayout } from './masonryLayout'
import { useScrollTracker } from './TrackedScrollView'

type Box = ComponentRef<typeof View>

/** Where nobody tells what shows, everything does. */
const EVERYTHING = { offset: 0, height: Infinity }
/** A device that needs longer for a card draws none while the list flies by. */
const SLOW_CARD_MS = 40

/** Chooses the cards to draw as the list scrolls, and gives notice of its end. */
export function useMasonryLayout(keys: readonly string[], columnCount: number, endThreshold: number, onEndReached?: () => void) {
  const tracker = useScrollTracker()
  const box = useRef<Box>(null)
  const [cardViews] = useState(() => new Map<string, Box>())
  const [layout] = useState(() => new MasonryLayout())
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  const isFilled = useRef(false)
  const frame = useRef(0)
  const drawnAt = useRef(0)
  const cardTime = useRef(0)
  layout.setCards(keys, columnCount)

  const measure = useCallback(() => {
    const isMoved = layout.measure(tracker?.findStart(box.current) ?? 0, (key) => heightOf(cardViews.get(key)))
    if (isMoved) redraw()
  }, [layout, tracker, cardViews])

  // After every drawing and before it is seen, so that nothing jumps and the first screen comes whole.
  useLayoutEffect(() => {
    layout.scrollTo(tracker?.visible ?? EVERYTHING)
    measure()
    if (tracker && isFilled.current) return
    if (layout.drawVisible()) redraw()
    else isFilled.current = true
  })

  const drawSoon = useCallback(() => {
    frame.current ||= requestAnimationFrame((time) => {
      if (drawnAt.current) cardTime.current = time - drawnAt.current
      drawnAt.current = 0
      // Every other frame stays free for the scrolling and the pictures.
      frame.current = requestAnimationFrame((nextTime) => {
        frame.current = 0
        if (tracker && cardTime.current > SLOW_CARD_MS && !tracker.flight.isCalm()) return void tracker.flight.whenCalm(drawSoon)
        if (!layout.drawMore()) return
        drawnAt.current = nextTime
        startTransition(redraw)
      })
    })
  }, [layout, tracker])
  useEffect(drawSoon)
  useEffect(() => () => cancelAnimationFrame(frame.current), [])

  const signalledAt = useRef(0)
  const watchEnd = useRef(() => {})
  useEffect(() => {
    watchEnd.current = () => {
      const isNear = tracker !== null && layout.remaining < tracker.visible.height * endThreshold
      if (isNear && signalledAt.current !== keys.length) onEndReached?.()
      signalledAt.current = isNear ? keys.length : 0
    }
    watchEnd.current()
  })

  useEffect(
    () =>
      tracker?.listen((hasNewContent) => {
        if (layout.scrollTo(tracker.visible) || hasNewContent) redraw()
        drawSoon()
        watchEnd.current()
      }),
    [tracker, layout, drawSoon],
  )

  return { box, cardViews, columns: layout.columns, measure }
}

/** Nothing while its screen is hidden or zooms into view. */
function heightOf(view?: Box): number | undefined {
  if (!view?.getBoundingClientRect) return undefined
  const { width, height } = view.getBoundingClientRect()
  return width > 0 && Math.abs(width - view.offsetWidth) <= 1 ? height : undefined
}
