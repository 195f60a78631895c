import { useEffect, useRef, type RefObject } from 'react'
import type { FlatList } from 'react-native'
import type { IssueDetail } from './IssueDetail'

const SCROLL_DELAY_MS = 300
const RETRY_DELAY_MS = 600
/** Rows above the comments may still grow for this time. */
const SETTLING_MS = 1000

/** Takes a reader who comes for the comments to them, once. Gives what the list has to tell. */
export function useScrollToComments(list: RefObject<FlatList | null>, detail: IssueDetail, index: number, areLoaded: boolean) {
  const isSettling = useRef(false)
  const scroll = () => list.current?.scrollToIndex({ index, animated: true })

  useEffect(() => {
    if (!areLoaded || !detail.startsAtComments) return
    const start = setTimeout(() => {
      detail.startsAtComments = false
      isSettling.current = true
      scroll()
    }, SCROLL_DELAY_MS)
    const end = setTimeout(() => (isSettling.current = false), SCROLL_DELAY_MS + SETTLING_MS)
    return () => [start, end].forEach(clearTimeout)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only the loading of the comments counts
  }, [areLoaded])

  return {
    onContentSizeChange: () => void (isSettling.current && scroll()),
    onScrollBeginDrag: () => void (isSettling.current = false),
    onScrollToIndexFailed: () => void setTimeout(scroll, RETRY_DELAY_MS),
  }
}
