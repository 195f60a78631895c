import { useCallback, useEffect, useRef, useState } from 'react'
import { latest } from './latest'
import type { Count } from './records'
import { isRecord } from './recordsOf'

type ListState<Item> = {
  question: string | null
  items: Item[]
  page: number
  status: 'loading' | 'failed' | 'ready'
  errorText: string
  lateFailure: LateFailure | null
  hasMore: boolean
  pendingPage: number | null
}

/** A refresh (page 1) or a later page that did not come. The rows stay, so it has to be said apart from them. */
export type LateFailure = { page: number; reason: string }

/** What a loader gives when the rows alone don't tell whether the list goes on. */
export type Page<Item> = {
  rows: Item[]
  /** All entries of the list, as far as the service counts them. */
  total?: Count
  /** How many entries the service sent, where the loader left some out. */
  delivered?: number
}

export type PagedList<Item> = {
  items: Item[]
  /** Of the first page. A list that is shown stays "ready" when a later page or a refresh fails. */
  status: ListState<Item>['status']
  /** Why the first page did not come. */
  errorText: string
  /** Another object for each failure. */
  lateFailure: LateFailure | null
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
  errorText: '',
  lateFailure: null,
  hasMore: false,
  pendingPage: null,
})

/** Page 1 replaces the list, later pages append, and a short page or the last entry ends it. */
function addPage<Item>(
  list: ListState<Item>,
  page: number,
  { rows, total, delivered }: Page<Item>,
  size: number,
): Partial<ListState<Item>> {
  return {
    items: page === 1 ? rows : [...list.items, ...rows],
    page,
    status: 'ready',
    errorText: '',
    hasMore: total === undefined ? (delivered ?? rows.length) >= size : page * size < Number(total),
  }
}

function fail(status: PagedList<unknown>['status'], page: number, reason: string): Partial<ListState<never>> {
  return status === 'ready' ? { lateFailure: { page, reason } } : { status: 'failed', errorText: reason }
}

type Loaded<Item> = Item[] | Page<Item> | null | undefined

/** Entries that are no records are left out: one of them would take the screen away. */
async function readPage<Item>(load: () => Promise<Loaded<Item>>): Promise<Page<Item> | { reason: string }> {
  try {
    const answer = await load()
    const page = Array.isArray(answer) ? { rows: answer } : answer
    if (!Array.isArray(page?.rows)) return { reason: '数据异常' }
    return { delivered: page.rows.length, ...page, rows: page.rows.filter(isRecord) as Item[] }
  } catch (failure) {
    return { reason: failure instanceof Error ? failure.message : '' }
  }
}

/**
 * A list that grows page by page, one page at a time.
 *
 * `question` names all that the rows depend on (lottery, tab, search text): when it changes, the list
 * starts anew and answers to the old one are dropped; null loads nothing. `loadPage` fails, or gives
 * nothing, when the page did not come.
 */
export function usePagedList<Item>(question: string | null, loadPage: (page: number) => Promise<Loaded<Item>>, size = 10): PagedList<Item> {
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
      const answer = await readPage(() => newestLoadPage.current(page))
      if (!isCurrent()) return
      const outcome = 'reason' in answer ? fail(status, page, answer.reason) : addPage(list.current, page, answer, size)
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

  const { items, status, errorText, lateFailure, hasMore, pendingPage } = shown.question === question ? shown : emptyList<Item>(question)
  return {
    items,
    status,
    errorText,
    lateFailure,
    hasMore,
    isRefreshing: status === 'ready' && pendingPage === 1,
    isLoadingMore: pendingPage !== null && pendingPage > 1,
    refresh,
    loadMore,
    setItems,
  }
}
