import type { ScreenTable } from '@/app/screenTable'

export type NewspaperRoutes = {
  NewspaperDetail: { targetId: string; showComment?: boolean }
  VotingRecords: { gameType: number; year: number; issue: string }
}

export const newspaperScreens: ScreenTable<NewspaperRoutes> = {
  NewspaperDetail: { title: '图纸详情', example: { targetId: '1' } },
  VotingRecords: { title: '投票记录', example: { gameType: 2, year: 2025, issue: '2025001' } },
}
