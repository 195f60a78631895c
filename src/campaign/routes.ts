import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'
import type { Campaign } from '@/market/types'

export type CampaignRoutes = {
  CampaignExpert: undefined
  MyCampaign: undefined
  CampaignExpertRecords: { campaignId: string }
  WinningStreak: undefined
  KingofLiuhe: undefined
  HistoricalChampion: undefined
  ExpertStatistics: undefined
  SpecialCodeElection: { dataScurce: Campaign }
}

declare module '@/app/routeTypes' {
  interface AppRoutes extends CampaignRoutes {}
}

const CampaignsScreen = lazy(() => import('./campaigns/CampaignsScreen'))

export const campaignScreens: ScreenTable<CampaignRoutes> = {
  CampaignExpert: { title: '竞选专家', screen: CampaignsScreen },
  MyCampaign: { title: '我的竞选', screen: CampaignsScreen },
  CampaignExpertRecords: {
    title: '历史记录',
    example: { campaignId: '<campaign>' },
    screen: lazy(() => import('./records/RecordsScreen')),
  },
  WinningStreak: { title: '连胜榜', screen: lazy(() => import('./streaks/StreaksScreen')) },
  KingofLiuhe: { title: '六合王', screen: lazy(() => import('./sixKing/SixKingScreen')) },
  HistoricalChampion: { title: '历史冠军', screen: lazy(() => import('./champions/ChampionsScreen')) },
  ExpertStatistics: { title: '专家统计', screen: lazy(() => import('./statistics/StatisticsScreen')) },
  SpecialCodeElection: {
    title: '参加竞选',
    example: { dataScurce: { campaignId: '<campaign>', predictionTypeName: '特肖', playTypeCode: 'tx' } },
    screen: lazy(() => import('./entry/EntryScreen')),
  },
}
