import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'

export type ExpertForumRoutes = {
  /** Both by the names in the menus, such as 人气榜 and 月榜. */
  ExpertForumRankDetail: { type?: string; rankType?: string } | undefined
}

const importRanking = () => import('./ranking/RankingScreen')

/** Fetches the screen's code, so that its first opening is as fast as all others. */
export const preloadRanking = (): void => void importRanking().catch(() => {})

export const expertForumScreens: ScreenTable<ExpertForumRoutes> = {
  ExpertForumRankDetail: {
    title: '排行榜',
    screen: lazy(importRanking),
    example: { type: '人气榜', rankType: '月榜' },
  },
}
