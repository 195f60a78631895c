import type { LinkingOptions, NavigationState, PartialState } from '@react-navigation/native'
import { navigationRef, push } from '@/app/navigation'
import type { AppRoutes } from '@/app/routeTypes'
import { userStore } from '@/app/UserStore'
import { screens } from './routes'

type State = PartialState<NavigationState>
type Parameters = Record<string, unknown>

const isPlain = (value: unknown): boolean => ['string', 'number', 'boolean', 'undefined'].includes(typeof value)

/** Without a record in an address, a screen that needs one can't be opened by it. */
const hasAddress = (name: string): name is keyof AppRoutes =>
  Object.hasOwn(screens, name) &&
  name !== 'Welcome' &&
  name !== 'MainTab' &&
  Object.values(screens[name as keyof AppRoutes].example ?? {}).every(isPlain)

/** "/NewspaperDetail?targetId=12". Numbers are marked, since "2025001" may be a text. */
function toAddress(name: string, parameters: Parameters = {}): string {
  if (!hasAddress(name) || screens[name].isPrivate) return '/'
  const query = new URLSearchParams()
  for (const [key, value] of Object.entries(parameters)) {
    if (value !== undefined && isPlain(value)) query.set(key, typeof value === 'string' ? value : `~${value}`)
  }
  const text = query.toString()
  return `/${name}${text && `?${text}`}`
}

function readValue(text: string): unknown {
  if (!text.startsWith('~')) return text
  const value = text.slice(1)
  if (value === 'true' || value === 'false') return value === 'true'
  return value !== '' && Number.isFinite(Number(value)) ? Number(value) : text
}

/** The route of an address; none where it leaves out what the screen needs. */
function fromAddress(address: string): { name: keyof AppRoutes; params?: Parameters } | undefined {
  const { pathname, searchParams } = new URL(address, location.origin)
  const name = pathname.slice(1)
  if (!hasAddress(name) || (screens[name].example && searchParams.size === 0)) return undefined
  const params = Object.fromEntries([...searchParams].map(([key, text]) => [key, readValue(text)]))
  return { name, params: searchParams.size > 0 ? params : undefined }
}

let firstAddress = location.pathname + location.search

export const linking: LinkingOptions<AppRoutes> | undefined = {
  prefixes: [],
  getStateFromPath: (path): State => {
    if (!navigationRef.isReady()) return { routes: [{ name: 'Welcome' }] }
    const route = fromAddress(path)
    return { routes: [{ name: 'MainTab' }, ...(route ? [route] : [])] }
  },
  getPathFromState: (state) => {
    const route = state.routes.at(-1)
    if (!route) return '/'
    return route.name === 'Welcome' ? firstAddress : toAddress(route.name, route.params as Parameters | undefined)
  },
}

/**
 * Opens the route that the page's address named, once the main tabs are there. They read the login state
 * when they mount, and a screen that is covered before its code has come never does.
 */
export async function openAddressedRoute(): Promise<void> {
  const route = fromAddress(firstAddress)
  firstAddress = '/'
  if (!route) return
  await import('./MainTab').catch(() => {})
  // A screen for members would else send its user to the login before the main tabs know of his.
  await userStore.getLoginState()
  push(...([route.name, route.params] as unknown as ['DomainUrlsView']))
}
