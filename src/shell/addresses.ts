import type { LinkingOptions } from '@react-navigation/native'
import type { AppRoutes } from '@/app/routeTypes'

/** Only a browser has addresses; on the phone the stack begins with its initial route. */
export const linking: LinkingOptions<AppRoutes> | undefined = undefined

/** Opens the route that the page's address named, once the main tabs are there. */
export async function openAddressedRoute(): Promise<void> {}
