import { useEffect } from 'react'
import { loadAhead } from './lazy'
import { loadAtRest } from './loadAtRest'
import type { AppRoutes } from './routeTypes'

/** What the user came for stands by then. */
const REST_MS = 1000

/** The shell fills in every screen of the root stack. */
export const screensByName: { [Name in keyof AppRoutes]?: { screen?: object } } = {}

/**
 * Brings in the code of the screens that the user probably opens next, one after the other, so that a first tap is as
 * fast as all others. Give it none while the present screen still loads.
 */
export function useNextScreens(names: readonly (keyof AppRoutes)[] | false, rest = REST_MS): void {
  const wanted = names ? names.join() : ''
  useEffect(() => {
    if (!wanted) return
    return loadAtRest(wanted.split(','), (name) => loadAhead(screensByName[name as keyof AppRoutes]?.screen), rest)
  }, [wanted, rest])
}
