import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'

export type SearchRoutes = {
  HomeSearchScreen: undefined
}

declare module '@/app/routeTypes' {
  interface AppRoutes extends SearchRoutes {}
}

export const searchScreens: ScreenTable<SearchRoutes> = {
  HomeSearchScreen: { title: '搜索', screen: lazy(() => import('./home/HomeSearchScreen')) },
}
