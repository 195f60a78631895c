import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'

export type LiveRoutes = {
  LiveLotteryHistoryVideoListView: undefined
  LiveLotteryVideoDetail: { issue: string }
}

declare module '@/app/routeTypes' {
  interface AppRoutes extends LiveRoutes {}
}

export const liveScreens: ScreenTable<LiveRoutes> = {
  LiveLotteryHistoryVideoListView: { title: '开奖回放', screen: lazy(() => import('./replay/ReplayListScreen')) },
  LiveLotteryVideoDetail: {
    title: '开奖回放视频',
    screen: lazy(() => import('./replay/ReplayDetailScreen')),
    example: { issue: '<replay>' },
  },
}
