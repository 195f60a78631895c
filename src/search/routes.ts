import type { ScreenTable } from '@/app/screenTable'

export type SearchRoutes = {
  HomeSearchScreen: undefined
}

export const searchScreens: ScreenTable<SearchRoutes> = {
  HomeSearchScreen: { title: '搜索' },
}
