import { ApiRouteManager, routesOf, withScheme } from './ApiRouteManager'
import { setDynamicBaseUrl } from './serviceUrls'

/** False for every address until the route data have arrived. */
export function isOnBusinessHost(url: string): boolean {
  const hosts = routesOf(ApiRouteManager.getInstance().getRouteData(), 'biz')
  return hosts.some((host) => url.includes(withScheme(host)))
}

/** Moves the business service to its fastest host. Gives the address there, or null when no host answers. */
export async function moveToFastestHost(url: string): Promise<string | null> {
  const routes = ApiRouteManager.getInstance()
  if (!(await routes.retryBizRoute())) return null
  const base = routes.getBizUrl()
  setDynamicBaseUrl(base)
  const origin = /^\w+:\/\/[^/?#]+/
  return url.replace(origin, origin.exec(base)?.[0] ?? '')
}
