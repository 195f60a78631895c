export type IdOf<Row> = (row: Row) => unknown

/** A row without an id is like no other. */
export const keyOf = <Row>(row: Row, idOf: IdOf<Row>): unknown => idOf(row) ?? row

type Place = {
  /** Rows held before this one are of earlier pages. */
  from?: number
  /** Nothing comes behind the page. */
  isEnd?: boolean
}

/**
 * Puts a page that is fresh among the rows held: first its own, then the held ones behind the last of them that was
 * held, each id once. So what is gone goes, and later pages stay. New rows alone take the place of all others.
 */
export function renewRows<Row>(
  held: readonly Row[],
  fresh: readonly Row[],
  idOf: IdOf<Row>,
  { from = 0, isEnd = false }: Place = {},
): Row[] {
  const page = new Map(fresh.map((row) => [keyOf(row, idOf), row]))
  const isElsewhere = (row: Row) => !page.has(keyOf(row, idOf))

  const start = from === 0 ? 0 : held.findIndex((row, index) => index >= from && !isElsewhere(row))
  const before = start < 0 ? held : held.slice(0, start)
  const places = new Map(held.slice(before.length).map((row, index) => [keyOf(row, idOf), before.length + index]))
  const lastHeld = [...page.keys()].findLast((key) => places.has(key))
  const behind = isEnd || lastHeld === undefined ? [] : held.slice(places.get(lastHeld)! + 1)
  return [...before.filter(isElsewhere), ...page.values(), ...behind.filter(isElsewhere)]
}
