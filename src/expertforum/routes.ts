import type { ScreenTable } from '@/app/screenTable'

export type ExpertForumRoutes = {
  ExpertForumRankDetail: { type: string; rankType: string }
}

export const expertForumScreens: ScreenTable<ExpertForumRoutes> = {
  ExpertForumRankDetail: { title: '排行榜', example: { type: '1', rankType: '1' } },
}
