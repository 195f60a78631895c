import { createContext, useContext, useImperativeHandle, useRef, useState, type ComponentRef, type Ref, type RefObject } from 'react'
import { ScrollView, type ScrollViewProps, type View } from 'react-native'
import { getWindowSize } from '@/platform/screen'

type Scroller = ComponentRef<typeof ScrollView>
type Box = ComponentRef<typeof View>

/** How far the content is scrolled, where in it a view begins, and how much of it shows at once. */
export type VisiblePart = { offset: number; start: number; height: number }

type Change = 'scroll' | 'layout'

export type ScrollTracker = {
  findVisiblePart(view: Box | null): VisiblePart
  listen(listener: (change: Change) => void): () => void
  /** To be called together with the state change that makes a card grow, so that both are drawn at once. */
  announceLayout(): void
}

const TrackerContext = createContext<ScrollTracker | null>(null)

/** The nearest `TrackedScrollView`; null outside of one. */
export const useScrollTracker = (): ScrollTracker | null => useContext(TrackerContext)

function createTracker(scroller: RefObject<Scroller | null>) {
  const listeners = new Set<(change: Change) => void>()
  const tell = (change: Change) => listeners.forEach((listener) => listener(change))
  const place = { offset: 0, height: getWindowSize().height }

  const tracker: ScrollTracker = {
    findVisiblePart(view) {
      const content = scroller.current?.getInnerViewRef?.() as Box | null | undefined
      return { ...place, start: distanceBetween(content, view) }
    },
    listen(listener) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    announceLayout: () => tell('layout'),
  }
  return { place, tell, tracker }
}

/** Both lie in the scrolled content, so their distance is the same wherever it is scrolled to. */
function distanceBetween(content?: Box | null, view?: Box | null): number {
  if (!content?.getBoundingClientRect || !view?.getBoundingClientRect) return 0
  return view.getBoundingClientRect().top - content.getBoundingClientRect().top
}

export type TrackedScrollViewProps = ScrollViewProps & { ref?: Ref<Scroller | null> }

/** A scroll view whose lists draw only the cards near the visible part, however deep in it they stand. */
export function TrackedScrollView({ ref, onScroll, onLayout, ...props }: TrackedScrollViewProps) {
  const scroller = useRef<Scroller>(null)
  const [{ place, tell, tracker }] = useState(() => createTracker(scroller))
  useImperativeHandle<Scroller | null, Scroller | null>(ref, () => scroller.current)

  return (
    <TrackerContext.Provider value={tracker}>
      <ScrollView
        scrollEventThrottle={16}
        {...props}
        ref={scroller}
        onScroll={(event) => {
          place.offset = event.nativeEvent.contentOffset.y
          tell('scroll')
          onScroll?.(event)
        }}
        onLayout={(event) => {
          // A covered screen has no height; its lists stay as they are.
          place.height = event.nativeEvent.layout.height || place.height
          tell('layout')
          onLayout?.(event)
        }}
      />
    </TrackerContext.Provider>
  )
}
