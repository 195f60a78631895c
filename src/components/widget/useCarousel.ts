import { useCallback, useLayoutEffect, useRef, useState, type ComponentRef } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native'
import { jumpTo } from './jumpTo'

/**
 * A row of pages that never ends: the last item stands once more before the first, and the first after the last.
 * Whoever arrives at such a copy is moved to the item itself unseen.
 */
export function useCarousel(count: number, width: number) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null)
  const [shown, setShown] = useState(0)
  const items = Array.from({ length: count }, (_, item) => item)
  const isLoop = count > 1
  const index = shown < count ? shown : 0

  const showItem = useCallback(
    (item: number) => {
      setShown(item)
      scroller.current?.scrollTo({ x: isLoop ? (item + 1) * width : 0, animated: false })
    },
    [isLoop, width],
  )
  const placedFor = useRef<number>(undefined)
  // A list that changes starts anew; one that was only hidden stays where it was.
  useLayoutEffect(() => {
    if (placedFor.current === count) return
    placedFor.current = count
    setShown(0)
    return jumpTo(scroller, { x: isLoop ? width : 0 })
  }, [count, isLoop, width])

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (!isLoop) return
    const place = nativeEvent.contentOffset.x / width
    const page = Math.round(place)
    const item = (page - 1 + count) % count
    const isCopy = page !== item + 1
    if (isCopy && Math.abs(place - page) * width < 1) showItem(item)
    else setShown(item)
  }

  return {
    index,
    pages: isLoop ? [count - 1, ...items, 0] : items,
    showItem,
    /** Names the item that shows without going there: while the row is hidden, that costs and nobody sees it. */
    markItem: setShown,
    scrollProps: {
      ref: scroller,
      horizontal: true,
      pagingEnabled: true,
      scrollEnabled: isLoop,
      bounces: false,
      overScrollMode: 'never',
      nestedScrollEnabled: true,
      showsHorizontalScrollIndicator: false,
      scrollEventThrottle: 16,
      contentOffset: { x: isLoop ? width : 0, y: 0 },
      onScroll: follow,
    } as const,
  }
}
