import type { ScreenTable } from '@/app/screenTable'

export type MarketRoutes = {
  MyPurchases: undefined
  MySales: undefined
  PurchasesSalesDetail: { predictId: string; targetUserId: string; userId?: string }
  ExpertPage: { targetUserId: string }
  SalesDetail: { predictionId: string }
  Myparticipation: { campaignId: string }
  FeaturedPredict: undefined
  PublishPredict: { onSubmitPost?: () => void } | undefined
  ApplyExpert: undefined
  CampaignExpertDetail: { campaignId: string; isInProgress?: string }
  ExpertSearchScreen: undefined
}

export const marketScreens: ScreenTable<MarketRoutes> = {
  MyPurchases: { title: '我的购买' },
  MySales: { title: '我的出售' },
  PurchasesSalesDetail: { title: '心水详情', example: { predictId: '1', targetUserId: '1001' } },
  ExpertPage: { title: '专家主页', example: { targetUserId: '1001' } },
  SalesDetail: { title: '出售详情', example: { predictionId: '1' } },
  Myparticipation: { title: '我的参与', example: { campaignId: '1' } },
  FeaturedPredict: { title: '精选心水' },
  PublishPredict: { title: '发布心水', header: true },
  ApplyExpert: { title: '申请专家' },
  CampaignExpertDetail: { title: '专家竞选', example: { campaignId: '1' } },
  ExpertSearchScreen: { title: '搜索', header: true },
}
