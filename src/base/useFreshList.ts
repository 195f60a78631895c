import { useFocusEffect } from '@react-navigation/native'
import { type PagedList, type RowRules, usePagedList } from './usePagedList'

/**
 * `usePagedList` for what changes on other screens. When the reader comes back, rows and place stay, and a fresh
 * page 1 comes in behind what shows: what was deleted or unfollowed goes.
 */
export function useFreshList<Item>(
  question: string | null,
  loadPage: Parameters<typeof usePagedList<Item>>[1],
  { size, ...rules }: RowRules<Item> & { size?: number },
): PagedList<Item> {
  const list = usePagedList(question, loadPage, size, rules)
  useFocusEffect(list.reload)
  return list
}
