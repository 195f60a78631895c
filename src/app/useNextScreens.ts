import { useEffect } from 'react'
import { whenStill } from '@/platform/whenStill'
import { loadAhead } from './lazy'
import type { AppRoutes } from './routeTypes'

type Entry = { screen?: object }

/** What the user came for stands by then. */
const REST_MS = 1000

/** The shell fills in every screen of the root stack. */
export const screensByName: { [Name in keyof AppRoutes]?: Entry } = {}

/**
 * Brings in the code of the screens that the user probably opens next, one after the other, so that a first tap is as
 * fast as all others. Give it none while the present screen still loads.
 */
export function useNextScreens(names: readonly (keyof AppRoutes)[] | false, rest = REST_MS): void {
  const wanted = names ? names.join() : ''
  useEffect(() => {
    if (!wanted) return
    return loadWhenAtRest(() => wanted.split(',').map((name) => screensByName[name as keyof AppRoutes]), rest)
  }, [wanted, rest])
}

/** Gives the way to stop it. */
export function loadWhenAtRest(findEntries: () => readonly (Entry | undefined)[], rest: number): () => void {
  let isHere = true
  const load = async () => {
    for (const entry of findEntries()) {
      await whenStill()
      if (isHere) await loadAhead(entry?.screen)
    }
  }
  const timer = setTimeout(load, rest)
  return () => {
    isHere = false
    clearTimeout(timer)
  }
}
