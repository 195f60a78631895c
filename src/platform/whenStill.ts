import { hearMoves } from './hearMoves'

/** Somebody who looks for something throws a list again before it has run out for so long. */
const STILL_MS = 1000

let lastMove = -Infinity
/** A list tells here that it scrolls. */
export const noteMove = (): void => void (lastMove = performance.now())
hearMoves(noteMove)

/** Resolves once nothing on the page has moved for a while: until then, work that nobody waits for would show. */
export async function whenStill(): Promise<void> {
  const left = lastMove + STILL_MS - performance.now()
  if (left <= 0) return
  await new Promise((resolve) => setTimeout(resolve, left))
  return whenStill()
}
