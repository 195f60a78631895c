import { useCallback, useEffect, useRef, useState } from 'react'
import { latest } from './latest'

type ListState<Item> = {
  question: string | null
  items: Item[]
  page: number
  status: 'loading' | 'failed' | 'ready'
  hasMore: boolean
  pendingPage: number | null
}

export type PagedList<Item> = {
  items: Item[]
  /** Of the first page. A list that is shown stays "ready" when a later page or a refresh fails. */
  status: ListState<Item>['status']
  hasMore: boolean
  isRefreshing: boolean
  isLoadingMore: boolean
  refresh: () => void
  loadMore: () => void
  /** Changes rows in place, after a like or a follow. */
  setItems: (change: (items: Item[]) => Item[]) => void
}

const emptyList = <Item>(question: string | null): ListState<Item> => ({
  question,
  items: [],
  page: 0,
  status: 'loading',
  hasMore: false,
  pendingPage: null,
})

/** Page 1 replaces the list, later pages append, and a short page ends it. */
function addPage<Item>(list: ListState<Item>, page: number, rows: Item[], size: number): Partial<ListState<Item>> {
  return { items: page === 1 ? rows : [...list.items, ...rows], page, status: 'ready', hasMore: rows.length >= size }
}

async function readRows<Item>(loadPage: () => Promise<Item[] | null | undefined>): Promise<Item[] | null> {
  try {
    const rows = await loadPage()
    return Array.isArray(rows) ? rows : null
  } catch {
    return null
  }
}

/**
 * A list that grows page by page, one page at a time.
 *
 * `question` names all that the rows depend on (lottery, tab, search text): when it changes, the list
 * starts anew and answers to the old one are dropped; null loads nothing. `loadPage` gives the page's
 * rows, or null when it failed.
 */
export function usePagedList<Item>(
  question: string | null,
  loadPage: (page: number) => Promise<Item[] | null | undefined>,
  size = 10,
): PagedList<Item> {
  const [shown, setShown] = useState(() => emptyList<Item>(question))
  // Ahead of what is shown: two calls before the next rendering must not ask for the same page.
  const list = useRef(shown)
  const [requests] = useState(latest)
  const newestLoadPage = useRef(loadPage)
  useEffect(() => {
    newestLoadPage.current = loadPage
  })

  const change = useCallback((changes: Partial<ListState<Item>>) => {
    list.current = { ...list.current, ...changes }
    setShown(list.current)
  }, [])

  const load = useCallback(
    async (page: number) => {
      const isCurrent = requests.next()
      const { status } = list.current
      change({ pendingPage: page, status: status === 'failed' ? 'loading' : status })
      const rows = await readRows(() => newestLoadPage.current(page))
      if (!isCurrent()) return
      const outcome = rows ? addPage(list.current, page, rows, size) : ({ status: status === 'ready' ? status : 'failed' } as const)
      change({ pendingPage: null, ...outcome })
    },
    [change, requests, size],
  )

  useEffect(() => {
    change(emptyList(question))
    if (question !== null) void load(1)
    return () => void requests.next()
  }, [change, load, question, requests])

  const refresh = useCallback(() => {
    if (list.current.question !== null && list.current.pendingPage !== 1) void load(1)
  }, [load])

  const loadMore = useCallback(() => {
    const { hasMore, page, pendingPage } = list.current
    if (hasMore && pendingPage === null) void load(page + 1)
  }, [load])

  const setItems = useCallback((update: (items: Item[]) => Item[]) => change({ items: update(list.current.items) }), [change])

  const { items, status, hasMore, pendingPage } = shown.question === question ? shown : emptyList<Item>(question)
  return {
    items,
    status,
    hasMore,
    isRefreshing: status === 'ready' && pendingPage === 1,
    isLoadingMore: pendingPage !== null && pendingPage > 1,
    refresh,
    loadMore,
    setItems,
  }
}
