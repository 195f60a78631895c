import { startTransition, useEffect, useEffectEvent, useLayoutEffect, useReducer, useRef, useState, type ComponentRef } from 'react'
import type { View } from 'react-native'
import { createCardPace } from '@/components/widget/cardPace'
import { useScrollTracker } from '@/components/widget/TrackedScrollView'
import { servePictures } from '@/pictures/pictureTurns'
import { drawNow } from '@/platform/drawNow'
import { MasonryLayout } from './masonryLayout'

type Box = ComponentRef<typeof View>

/** Where nobody tells what shows, everything does. */
const EVERYTHING = { offset: 0, height: Infinity }
/** One card of each column tells how high the others may be. */
const FIRST_CARDS = { offset: 0, height: 1 }
/** While a list moves, only what comes next is drawn, in screens: the rest would make it stutter, and may be passed by. */
const REACH_IN_FLIGHT = 1

/** Chooses the cards to draw as the list scrolls. */
export function useMasonryLayout(
  keys: readonly string[],
  columnCount: number,
  screensAhead: number | undefined,
  onScroll: (layout: MasonryLayout) => void,
) {
  const tracker = useScrollTracker()
  const box = useRef<Box>(null)
  const [cardViews] = useState(() => new Map<string, Box>())
  const [layout] = useState(() => {
    const layout = new MasonryLayout(tracker?.flight.lead, screensAhead)
    layout.setCards(keys, columnCount)
    layout.scrollTo(tracker ? FIRST_CARDS : EVERYTHING)
    layout.follow()
    layout.drawVisible()
    return layout
  })
  // New cards come in their own time. What has to follow at once, such as a picture that grows, must not wait for them.
  const [drawing, draw] = useReducer(() => ({ drawn: layout.drawn }), { drawn: layout.drawn })
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  const filledFrom = useRef<string>(undefined)
  const hasNewContent = useRef(false)
  layout.setCards(keys, columnCount)

  const [measure] = useState(() => (isUnseen: boolean) => {
    // Pictures still arrive while the screen is covered. They are taken in when it shows again, before that is seen.
    if (isHidden(box.current)) return false
    if (isUnseen) hasNewContent.current = false
    return layout.measure(tracker?.findStart(box.current), (key) => heightOf(cardViews.get(key)), isUnseen)
  })

  const [pace] = useState(() =>
    createCardPace((isFull) => {
      if (tracker?.flight.isBlur()) {
        if (isFull || !layout.dropPassed()) return 'later'
        startTransition(draw)
        return 'drawing'
      }
      const isStill = tracker?.flight.isStill() ?? true
      // A card above the reader has grown by itself: the columns move before that is seen.
      if (measure(false)) drawNow(redraw)
      // The next card would be drawn right behind a long frame, and make one that is felt.
      if (isFull && !isStill) return 'later'
      const isFollowing = layout.follow()
      const isNew = layout.drawNearest(isStill ? undefined : REACH_IN_FLIGHT)
      if (isFollowing || isNew) startTransition(draw)
      if (isFollowing || isNew) return 'drawing'
      return isStill ? 'done' : 'later'
    }),
  )

  // Before a drawing is seen, so that nothing jumps and the first screen comes whole. What was drawn below the
  // visible part is measured in the next frame, when the browser has laid it out by itself.
  useLayoutEffect(() => {
    // A list that only grows at its end has its first screen.
    const isFilled = filledFrom.current === keys[0]
    if ((!isFilled || hasNewContent.current || layout.isAboveNew(drawing.drawn)) && measure(hasNewContent.current)) redraw()
    if (!isFilled) {
      layout.scrollTo(tracker?.visible ?? EVERYTHING)
      layout.follow()
      if (layout.drawVisible()) draw()
      else filledFrom.current = keys[0]
    }
    pace.wake()
  })
  useLayoutEffect(() => pace.next(), [pace, drawing])
  useEffect(() => pace.stop, [pace])

  const tell = useEffectEvent(() => onScroll(layout))
  useEffect(() => tell())
  useEffect(
    () =>
      tracker?.listen((isNew) => {
        hasNewContent.current ||= isNew
        layout.scrollTo(tracker.visible)
        if (isNew && !tracker.flight.isBlur()) redraw()
        pace.wake()
        servePictures()
        tell()
      }),
    [tracker, layout, pace],
  )

  return { box, cardViews, layout, drawn: drawing.drawn }
}

/** A covered screen has given its views back. */
const isHidden = (view: Box | null): boolean => !view || view.getBoundingClientRect?.().width === 0

/** Nothing while its screen is hidden or zooms into view. */
function heightOf(view?: Box): number | undefined {
  if (!view?.getBoundingClientRect) return undefined
  const { width, height } = view.getBoundingClientRect()
  return width > 0 && Math.abs(width - view.offsetWidth) <= 1 ? height : undefined
}
