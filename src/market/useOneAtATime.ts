import { useRef, useState } from 'react'

/** Runs an action that must not run twice: calls during an earlier one do nothing. */
export function useOneAtATime<Args extends unknown[]>(action: (...args: Args) => Promise<void>) {
  // Ahead of what is shown: a second press may come before the next rendering.
  const running = useRef(false)
  const [isRunning, setRunning] = useState(false)
  const run = async (...args: Args): Promise<void> => {
    if (running.current) return
    running.current = true
    setRunning(true)
    try {
      await action(...args)
    } finally {
      running.current = false
      setRunning(false)
    }
  }
  return [run, isRunning] as const
}
