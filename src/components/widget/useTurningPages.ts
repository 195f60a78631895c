import { useFocusEffect } from '@react-navigation/native'
import { type RefObject, useCallback, useLayoutEffect, useRef, useState } from 'react'
import { turnPages } from '@/platform/turnPages'
import type { useCarousel } from './useCarousel'

type Turning = {
  count: number
  /** Of a page, in points. */
  width: number
  /** Milliseconds between two turns. */
  period: number
  isTurning: boolean
  /** Whether the first page follows the last. */
  isLoop?: boolean
  /** The screen says which item shows. */
  isWatched?: boolean
}

/** Turns the pages of a carousel by themselves while its screen is in front. Gives the item that shows, also for handlers. */
export function useTurningPages(
  { index, showItem, scrollProps: { ref } }: ReturnType<typeof useCarousel>,
  { count, width, period, isTurning, isLoop = true, isWatched = false }: Turning,
): { index: number; shown: RefObject<number> } {
  const shown = useRef(index)
  useLayoutEffect(() => {
    shown.current = index
  })
  const [turnedTo, setTurnedTo] = useState<number | null>(null)
  useFocusEffect(
    useCallback(() => {
      if (!isTurning) return
      const stop = turnPages(ref.current, {
        findPlace: () => shown.current + 1,
        count,
        isLoop,
        width,
        period,
        showPlace: (place) => showItem(place - 1),
        onTurn: isWatched ? (place) => setTurnedTo(place - 1) : undefined,
      })
      return () => {
        stop()
        setTurnedTo(null)
      }
    }, [isTurning, count, isLoop, width, period, isWatched, ref, showItem]),
  )
  return { index: turnedTo ?? index, shown }
}
