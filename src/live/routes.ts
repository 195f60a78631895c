import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'

export type LiveRoutes = {
  LiveLotteryHistoryVideoListView: undefined
  LiveLotteryVideoDetail: { issue: string }
}

export const liveScreens: ScreenTable<LiveRoutes> = {
  LiveLotteryHistoryVideoListView: { title: '开奖回放', screen: lazy(() => import('./replay/ReplayListScreen')) },
  LiveLotteryVideoDetail: {
    title: '开奖回放视频',
    screen: lazy(() => import('./replay/ReplayDetailScreen')),
    example: { issue: '<replay>' },
  },
}
