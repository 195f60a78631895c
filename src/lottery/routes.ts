import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'
import type { DrawResult } from './types'

export type LotteryRoutes = {
  LotteryHistoryView: undefined
  /** `time` is different each time, so that no opening equals an earlier one. */
  LotteryHistoryViewDetail: { data: DrawResult; time?: string }
}

declare module '@/app/routeTypes' {
  interface AppRoutes extends LotteryRoutes {}
}

export const lotteryScreens: ScreenTable<LotteryRoutes> = {
  LotteryHistoryView: { title: '历史开奖', screen: lazy(() => import('./history/DrawHistoryScreen')) },
  LotteryHistoryViewDetail: {
    title: '开奖详情',
    screen: lazy(() => import('./detail/DrawDetailScreen')),
    example: { data: { year: 2025, issue: '2025001', openCode: [{ value: '07', pet: '狗', ws: '金', color: 'red' }] } },
  },
}
