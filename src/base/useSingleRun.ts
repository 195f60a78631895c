import { useCallback, useRef, useState } from 'react'

/** Runs an errand, and no second one beside it. */
export function useSingleRun(): [isRunning: boolean, run: (errand: () => Promise<void>) => Promise<void>] {
  const [isRunning, setRunning] = useState(false)
  const isBusy = useRef(false)
  const run = useCallback(async (errand: () => Promise<void>) => {
    if (isBusy.current) return
    isBusy.current = true
    setRunning(true)
    try {
      await errand()
    } finally {
      isBusy.current = false
      setRunning(false)
    }
  }, [])
  return [isRunning, run]
}
