import type { PagedList } from '@/base/usePagedList'

type First = Pick<PagedList<unknown>, 'status' | 'errorText' | 'refresh'>

/** Rows that can't be asked for before something else is there: until then the list shows how that stands. */
export const behind = <Row>(
  { status, errorText, refresh }: First,
  rows: PagedList<Row>,
  isThere: boolean = status === 'ready',
): PagedList<Row> => (isThere ? rows : { ...rows, status, errorText, refresh })
