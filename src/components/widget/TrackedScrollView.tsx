import { createContext, useContext, useImperativeHandle, useRef, useState, type ComponentRef, type Ref, type RefObject } from 'react'
import { ScrollView, type ScrollViewProps, type View, type ViewStyle } from 'react-native'
import { getWindowSize } from '@/platform/screen'
import { noteMove } from '@/platform/whenStill'
import { createFlight, type Flight } from './flight'

type Scroller = ComponentRef<typeof ScrollView>
type Box = ComponentRef<typeof View>

export type ScrollTracker = {
  /** How far the content is scrolled, and how much of it shows at once. */
  readonly visible: { readonly offset: number; readonly height: number }
  /** Where in the content a view begins. Nobody knows while a covered screen is coming back: its lists are there before the scroll view. */
  findStart(view: Box | null): number | undefined
  /** Hears of scrolling and, with true, of new content. */
  listen(listener: (hasNewContent: boolean) => void): () => void
  /**
   * Runs updates that make a card grow, all those of a frame together, and lets the lists follow in the same
   * drawing: what the reader looks at then keeps its place.
   */
  updateContent(update?: () => void): void
  readonly flight: Flight
}

export const TrackerContext = createContext<ScrollTracker | null>(null)

/** The nearest `TrackedScrollView`; null outside of one. */
export const useScrollTracker = (): ScrollTracker | null => useContext(TrackerContext)

function createTracker(scroller: RefObject<Scroller | null>) {
  const listeners = new Set<(hasNewContent: boolean) => void>()
  const visible = { offset: 0, height: getWindowSize().height }
  let updates: (() => void)[] = []
  let isWaiting = false
  const flight = createFlight()

  const tell = (hasNewContent: boolean) => listeners.forEach((listener) => listener(hasNewContent))

  const tracker: ScrollTracker = {
    visible,
    flight,
    // Both lie in the scrolled content, so their distance is the same wherever it is scrolled to.
    findStart(view) {
      const content = scroller.current?.getInnerViewRef?.() as Box | null | undefined
      if (!content?.getBoundingClientRect || !view?.getBoundingClientRect) return undefined
      return view.getBoundingClientRect().top - content.getBoundingClientRect().top
    },
    listen(listener) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    updateContent(update) {
      if (update) updates.push(update)
      if (isWaiting) return
      isWaiting = true
      requestAnimationFrame(() => {
        const ready = updates
        updates = []
        isWaiting = false
        ready.forEach((run) => run())
        tell(true)
      })
    },
  }
  return { visible, tell, tracker }
}

/** Browsers move the offset themselves when content above grows; here the lists see to that. */
const keepsOffset = { overflowAnchor: 'none' } as ViewStyle

export type TrackedScrollViewProps = ScrollViewProps & { ref?: Ref<Scroller | null> }

/** A scroll view whose lists draw only the cards near the visible part, however deep in it they stand. */
export function TrackedScrollView({ ref, onScroll, onLayout, style, ...props }: TrackedScrollViewProps) {
  const scroller = useRef<Scroller>(null)
  const [{ visible, tell, tracker }] = useState(() => createTracker(scroller))
  useImperativeHandle<Scroller | null, Scroller | null>(ref, () => scroller.current)

  return (
    <TrackerContext.Provider value={tracker}>
      <ScrollView
        scrollEventThrottle={1}
        {...props}
        ref={scroller}
        style={[keepsOffset, style]}
        onScroll={(event) => {
          const { y } = event.nativeEvent.contentOffset
          // A list that is covered in mid-flight tells of its end once more, from a box without height or offset.
          if (y === 0 && event.nativeEvent.layoutMeasurement.height === 0) return
          noteMove()
          tracker.flight.move((y - visible.offset) / visible.height)
          visible.offset = y
          tell(false)
          onScroll?.(event)
        }}
        onLayout={(event) => {
          // A covered screen has no height; its lists stay as they are.
          visible.height = event.nativeEvent.layout.height || visible.height
          tracker.updateContent()
          onLayout?.(event)
        }}
      />
    </TrackerContext.Provider>
  )
}
