import { useEffect, useMemo, useRef } from 'react'
import { now } from '@/platform/clock'

/** Lets a call through, with its arguments, when more than `ms` have passed since the last one let through. */
export function limitTaps<Args extends unknown[]>(handler: (...args: Args) => void, ms = 1000): (...args: Args) => void {
  let lastRun = -Infinity
  return (...args) => {
    const time = now()
    // Either way, so that a device whose clock is set back does not lock its buttons.
    if (ms > 0 && Math.abs(time - lastRun) <= ms) return
    lastRun = time
    handler(...args)
  }
}

/** `limitTaps` for a component: the limit outlives renderings, and so does the returned function. */
export function useTapLimit<Args extends unknown[]>(handler: (...args: Args) => void, ms = 1000): (...args: Args) => void {
  const newest = useRef(handler)
  useEffect(() => {
    newest.current = handler
  })
  return useMemo(() => limitTaps((...args: Args) => newest.current(...args), ms), [ms])
}
