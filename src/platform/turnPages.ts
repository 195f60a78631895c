import type { Row, Turning } from './types'

/** Turns the pages of a row until it is stopped. The row's scrolling tells which one shows. */
export function turnPages(row: Row | null, { findPlace, width, period }: Turning): () => void {
  const timer = setInterval(() => row?.scrollTo({ x: (findPlace() + 1) * width, animated: true }), period)
  return () => clearInterval(timer)
}
