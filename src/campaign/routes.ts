import type { ScreenTable } from '@/app/screenTable'

export type CampaignRoutes = {
  CampaignExpert: undefined
  MyCampaign: undefined
  CampaignExpertRecords: { campaignId: string }
  WinningStreak: undefined
  KingofLiuhe: undefined
  HistoricalChampion: undefined
  ExpertStatistics: undefined
  SpecialCodeElection: { dataScurce: object }
}

export const campaignScreens: ScreenTable<CampaignRoutes> = {
  CampaignExpert: { title: '竞选专家' },
  MyCampaign: { title: '我的竞选' },
  CampaignExpertRecords: { title: '竞选记录', example: { campaignId: '1' } },
  WinningStreak: { title: '专家连胜' },
  KingofLiuhe: { title: '六合王' },
  HistoricalChampion: { title: '历史冠军' },
  ExpertStatistics: { title: '专家统计' },
  SpecialCodeElection: { title: '参加竞选', example: { dataScurce: {} } },
}
