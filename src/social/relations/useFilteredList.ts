import { useEffect, useState } from 'react'
import type { PagedList } from '@/base/usePagedList'

/** So many rows fill the screen. */
const ENOUGH = 12

/**
 * The rows that pass a filter. While few of those that came do, pages go on loading one after the other, and nobody
 * reads that there is nothing before the list has ended. Another `filter` is read from its top.
 */
export function useFilteredList<Row>(loaded: PagedList<Row>, passes: ((row: Row) => boolean) | null, filter: string): PagedList<Row> {
  const [held, setHeld] = useState({ filter, changes: 0 })
  if (held.filter !== filter) setHeld({ filter, changes: held.changes + 1 })
  const list = { ...loaded, starts: loaded.starts + held.changes }
  const { items, status, hasMore, isLoadingMore, isRefreshing, lateFailure, loadMore } = list
  const shown = passes ? items.filter(passes) : items
  const goesOn = passes !== null && shown.length < ENOUGH && status === 'ready' && hasMore && !lateFailure
  useEffect(() => {
    if (goesOn && !isLoadingMore && !isRefreshing) loadMore()
  }, [goesOn, isLoadingMore, isRefreshing, items, loadMore])

  if (!passes) return list
  if (shown.length > 0 || !hasMore || status !== 'ready') return { ...list, items: shown }
  const unfinished = { ...list, items: shown, refresh: loadMore }
  return lateFailure ? { ...unfinished, status: 'failed', errorText: '网络异常' } : { ...unfinished, status: 'loading' }
}
