import type { ReactElement } from 'react'
import type { Count } from '@/base/records'
import type { Page } from '@/base/usePagedList'

/** How the rows of a list are told apart, show and open. */
export type RowKind<Row> = {
  numColumns: 1 | 2
  /** Brings the names that a service has for the fields to one. */
  read?: (row: Row) => Row
  idOf: (row: Row) => string
  draw: (row: Row) => ReactElement
}

/** One list of a page: its label, where its rows come from, and what it shows without any. */
export type ListSource<Row> = RowKind<Row> & {
  label: string
  loadPage: (page: number, size: number) => Promise<Page<Row>>
  /** The length of the whole list, nothing until it is known, read in an observer; `setCount` hears of it with each page. */
  count?: () => Count | undefined
  setCount?: (total?: Count) => void
  /** Its length is the same for whoever reads it. */
  isPublic?: boolean
  empty: string | ReactElement
}

/** Lists of different rows side by side: each knows its own. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type AnyList = ListSource<any>
