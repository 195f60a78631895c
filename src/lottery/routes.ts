import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'
import type { DrawResult } from './types'

export type LotteryRoutes = {
  LotteryHistoryView: undefined
  LotteryHistoryViewDetail: { data: DrawResult; time?: string }
  LiveLotteryHistoryVideoListView: undefined
  LiveLotteryVideoDetail: { issue: string }
}

export const lotteryScreens: ScreenTable<LotteryRoutes> = {
  LotteryHistoryView: { title: '历史开奖', screen: lazy(() => import('./history/DrawHistoryScreen')) },
  LotteryHistoryViewDetail: {
    title: '开奖详情',
    screen: lazy(() => import('./detail/DrawDetailScreen')),
    example: { data: { year: 2025, issue: '2025001', openCode: [{ value: '07', pet: '狗', ws: '金', color: 'red' }] } },
  },
  LiveLotteryHistoryVideoListView: { title: '开奖回放', screen: lazy(() => import('./replay/ReplayListScreen')) },
  LiveLotteryVideoDetail: {
    title: '开奖回放视频',
    screen: lazy(() => import('./replay/ReplayDetailScreen')),
    example: { issue: '2025001' },
  },
}
