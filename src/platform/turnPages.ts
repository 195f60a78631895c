import type { Row, Turning } from './types'

/**
 * Brings the next page of a row after a while. Where scripts move the row, its scrolling tells of each turn, and the
 * owner starts the next one. Gives the way to stop it.
 */
export function turnPages(row: Row | null, { place, width, period }: Turning): () => void {
  const timer = setTimeout(() => row?.scrollTo({ x: (place + 1) * width, animated: true }), period)
  return () => clearTimeout(timer)
}
