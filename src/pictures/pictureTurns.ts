import { startTransition, useEffect, useRef, useState } from 'react'
import { LruCache } from './LruCache'

/** How far a picture is from what the user looks at, in screens: 0 is in view, Infinity may come last of all. */
export type Distance = () => number

type Load = { distance: Distance; start: () => void; patience?: ReturnType<typeof setTimeout> }

/** Of those that nobody sees yet. More would only share the line. */
const MOST_AT_ONCE = 4
/** A picture that does not come holds the others up no longer than this. */
const PATIENCE_MS = 5000

const waiting = new Set<Load>()
const loading = new Set<Load>()

const rankOf = ({ distance }: Load): number => Math.sign(distance()) + Number(distance() === Infinity)

/** Starts what may start now. Has to be called when the user has moved on. */
export function servePictures(): void {
  while (waiting.size > 0) {
    const next = [...waiting].reduce((nearest, load) => (load.distance() < nearest.distance() ? load : nearest))
    const rank = rankOf(next)
    const mayStart = rank === 0 || (loading.size < MOST_AT_ONCE && [...loading].every((load) => rankOf(load) >= rank))
    if (!mayStart) return
    waiting.delete(next)
    loading.add(next)
    next.patience = setTimeout(() => end(next), PATIENCE_MS)
    next.start()
  }
}

function end(load: Load): void {
  clearTimeout(load.patience)
  waiting.delete(load)
  if (loading.delete(load)) servePictures()
}

/**
 * Pictures in view load first, then those that come next, nearest first, then all others. `start` runs when it is
 * the picture's turn. Gives what to call when it has come, failed or is no longer wanted.
 */
export function takePictureTurn(distance: Distance, start: () => void): () => void {
  const load = { distance, start }
  waiting.add(load)
  servePictures()
  return () => end(load)
}

/** They come from the device: no need to wait. */
const known = new LruCache<true>(500)

/** Tells whether it is the picture's turn to load. `onLoadEnd` takes the news that it came or failed. */
export function usePictureTurn(url: string, distance: Distance): { isDue: boolean; onLoadEnd: () => void } {
  const isKnown = url === '' || known.get(url) === true
  const [dueUrl, setDueUrl] = useState(() => (isKnown || distance() === 0 ? url : ''))
  const endTurn = useRef<() => void>(undefined)

  useEffect(() => {
    if (isKnown) return
    const start = () => startTransition(() => setDueUrl(url))
    // It, or a copy of it, has come since it was drawn: a turn taken now would never end.
    if (known.get(url)) return start()
    endTurn.current = takePictureTurn(distance, start)
    return () => endTurn.current?.()
  }, [isKnown, url, distance])

  return {
    isDue: isKnown || dueUrl === url,
    onLoadEnd() {
      known.set(url, true)
      endTurn.current?.()
    },
  }
}
