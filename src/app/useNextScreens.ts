import { useEffect } from 'react'
import { loadAhead } from './lazy'

type Entry = { screen?: object }

/** What the user came for stands by then. */
const REST_MS = 1000

/**
 * Brings in the code of the screens that the user probably opens next, one after the other, so that a first tap is as
 * fast as all others. Give it a list that never changes, and none while the present screen still loads.
 */
export function useNextScreens(screens: readonly Entry[] | false, rest = REST_MS): void {
  useEffect(() => {
    if (!screens) return
    let isHere = true
    const load = async () => {
      for (const { screen } of screens) if (isHere) await loadAhead(screen)
    }
    const timer = setTimeout(load, rest)
    return () => {
      isHere = false
      clearTimeout(timer)
    }
  }, [screens, rest])
}
