import { CommonActions, createNavigationContainerRef, StackActions } from '@react-navigation/native'
import { afterStepBack } from '@/platform/historyStep'
import type { AppRoutes, TabRoutes } from './routeTypes'

/** The root stack's handle. Screens use the functions below. */
export const navigationRef = createNavigationContainerRef<AppRoutes>()

type RouteName = keyof AppRoutes
type Arguments<Name extends RouteName> = undefined extends AppRoutes[Name]
  ? [name: Name, params?: AppRoutes[Name]]
  : [name: Name, params: AppRoutes[Name]]

const dispatch = (action: Parameters<typeof navigationRef.dispatch>[0]): void => {
  if (navigationRef.isReady()) navigationRef.dispatch(action)
}

/** Opens a new screen over the others, also when one of its name is on the stack already. */
export function push<Name extends RouteName>(...[name, params]: Arguments<Name>): void {
  dispatch(StackActions.push(name, params))
}

/** Returns to the route when it is on the stack, opens it otherwise. */
export function navigate<Name extends RouteName>(...[name, params]: Arguments<Name>): void {
  dispatch(CommonActions.navigate(name, params, { pop: true }))
}

/** Puts a new screen in the place of the top one. */
export function replace<Name extends RouteName>(...[name, params]: Arguments<Name>): void {
  dispatch(StackActions.replace(name, params))
}

/** Closes one screen, also when others lie over it. `key` is its route's. */
export const closeScreen = (key: string): void => dispatch(at(key, StackActions.pop()))

/** Puts a new screen in the place of one, also when others lie over it. */
export function replaceScreen<Name extends RouteName>(key: string, ...[name, params]: Arguments<Name>): void {
  dispatch(at(key, StackActions.replace(name, params)))
}

/** Without a place, an action means the top screen. */
const at = <Action extends object>(key: string, action: Action) => ({ ...action, source: key, target: navigationRef.getRootState()?.key })

const stack = () => navigationRef.getRootState()?.routes ?? []
const stackNames = (): string[] => stack().map((route) => route.name)

/** The route right beneath the top screen. */
export const routeBeneath = (): string | undefined => stackNames().at(-2)

/** Puts a new screen in the place of the top one and of all right beneath it that are of the same errand. */
export function replaceErrand<Name extends RouteName>(errand: readonly string[], ...[name, params]: Arguments<Name>): void {
  const names = stackNames()
  const before = names.findLastIndex((other) => !errand.includes(other))
  const open = () => dispatch(StackActions.replace(name, params))
  if (before >= names.length - 2) return open()
  dispatch(StackActions.pop(names.length - 2 - before))
  afterStepBack(open)
}

/** Tells the screens of the stack apart, also two of one route. */
export const topScreen = (): string | undefined => stack().at(-1)?.key

export const canGoBack = (): boolean => stackNames().length > 1

export function goBack(): void {
  if (canGoBack()) dispatch(StackActions.pop())
}

/** Returns to the newest screen of a route, as it was; goes back one screen when none is on the stack. */
export function returnTo(name: string): void {
  if (stackNames().includes(name)) dispatch(StackActions.popTo(name, undefined, { merge: true }))
  else goBack()
}

/** Closes a screen that has done its work, unless the user is elsewhere by now. */
export function leaveWhenInFront(key: string): void {
  if (topScreen() !== key) return
  if (canGoBack()) goBack()
  else replace('MainTab')
}

const placeOf = (key?: string): number => stack().findIndex((route) => route.key === key)

/** Whether a screen is on the stack still. */
export const isOpen = (key?: string): boolean => placeOf(key) >= 0

/** Closes all screens that lie over one. */
export function closeAbove(key: string): void {
  const above = stack().length - 1 - placeOf(key)
  if (isOpen(key) && above > 0) dispatch(StackActions.pop(above))
}

/** Closes every screen above the main tabs and shows a bottom tab and, where named, its top tab. */
export function openTab<Tab extends keyof TabRoutes>(tab: Tab, screen?: TabRoutes[Tab]): void {
  dispatch(CommonActions.navigate('MainTab', { screen: tab, params: screen && { screen } }, { pop: true }))
}
