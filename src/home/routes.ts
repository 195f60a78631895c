import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'

export type HomeRoutes = {
  DomainUrlsView: undefined
}

declare module '@/app/routeTypes' {
  interface AppRoutes extends HomeRoutes {}
}

export const homeScreens: ScreenTable<HomeRoutes> = {
  DomainUrlsView: { title: '备用网址', screen: lazy(() => import('./domains/DomainUrlsView')) },
}
