import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { userStore } from '@/app/UserStore'
import type { ForumPost } from '@/base/records'
import { recordsOf } from '@/base/recordsOf'
import { type Page, type PagedList, usePagedList } from '@/base/usePagedList'
import { usePostChanges } from '@/forum/usePostChanges'
import { orElse } from '@/net/diagnostics'
import type { AnyList, ListSource } from './ListSource'

const PAGE_SIZE = 10

async function loadCounted<Row extends object>(
  { loadPage, setCount, isPublic, read }: ListSource<Row>,
  page: number,
  size: number,
): Promise<Page<Row>> {
  const { userId } = userStore
  const answer = await loadPage(page, size)
  // The counters of the own page are for its owner.
  if (isPublic || userId === userStore.userId) setCount?.(answer.total ?? 0)
  const rows = recordsOf<Row>(answer.rows)
  return { ...answer, delivered: answer.rows.length, rows: read ? rows.map(read) : rows }
}

/** Brings the counters of lists up to date that don't show. */
export function countLists(lists: readonly AnyList[]): void {
  for (const list of lists) void orElse(`Counter ${list.label}`, null, () => loadCounted(list, 1, 1))
}

/**
 * The rows of a source. `question` names all that they depend on beside it; null loads nothing. They are brought up to
 * date behind what shows whenever the reader comes back to them: from another screen, or from a list beside this one.
 */
export function useSourceList<Row extends object>(source: ListSource<Row>, question: string | null, isShown = true): PagedList<Row> {
  const list = usePagedList(question, (page) => loadCounted(source, page, PAGE_SIZE), PAGE_SIZE, source)
  const { reload, setItems } = list
  // Whatever is no post hears of nothing that concerns it.
  usePostChanges(setItems as unknown as PagedList<ForumPost>['setItems'])
  useFocusEffect(
    useCallback(() => {
      if (isShown) reload()
    }, [isShown, reload]),
  )
  return list
}
