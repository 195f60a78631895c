import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'

export type NewspaperRoutes = {
  /** `targetId` is an issue's id. With `showComment` the screen scrolls to the comments. */
  NewspaperDetail: { targetId: string; showComment?: boolean }
  VotingRecords: { gameType: number; year: number; issue: string }
}

declare module '@/app/routeTypes' {
  interface AppRoutes extends NewspaperRoutes {}
}

export const newspaperScreens: ScreenTable<NewspaperRoutes> = {
  NewspaperDetail: {
    title: '图纸详情',
    screen: lazy(() => import('./detail/NewspaperDetailScreen')),
    example: { targetId: '<newspaper>' },
  },
  VotingRecords: {
    title: '投票记录',
    screen: lazy(() => import('./votes/VotingRecordsScreen')),
    example: { gameType: 2, year: 2025, issue: '2025001' },
  },
}
