import { useEffect, useRef, type ComponentRef } from 'react'
import type { ScrollView } from 'react-native'
import { SCREEN_WIDTH } from './layout'

const RETRY_MS = 500

/** Brings an entry of a strip to the middle of the screen. Points: from one entry to the next, and before the first. */
export function useScrollToMiddle(itemLength: number, edge: number) {
  const list = useRef<ComponentRef<typeof ScrollView>>(null)
  const contentWidth = useRef(0)
  const retry = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(retry.current), [])

  function scroll(position: number): void {
    const middle = edge + (position + 0.5) * itemLength
    list.current?.scrollTo({ x: Math.max(0, middle - SCREEN_WIDTH / 2) })
  }

  return {
    scrollProps: { ref: list, onContentSizeChange: (width: number) => void (contentWidth.current = width) },
    /** An entry that has just arrived may not be laid out yet: then once more, a little later. */
    scrollToMiddle(position: number): void {
      clearTimeout(retry.current)
      if (contentWidth.current >= (position + 1) * itemLength) scroll(position)
      else retry.current = setTimeout(() => scroll(position), RETRY_MS)
    },
  }
}
