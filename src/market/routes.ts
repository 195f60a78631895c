import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'

export type MarketRoutes = {
  MyPurchases: undefined
  MySales: undefined
  PurchasesSalesDetail: { userId?: string; targetUserId?: string; predictId: string }
  ExpertPage: { targetUserId: string }
  SalesDetail: { predictionId: string }
  Myparticipation: { campaignId: string }
  FeaturedPredict: undefined
  PublishPredict: { onSubmitPost?: () => void } | undefined
  ApplyExpert: undefined
  CampaignExpertDetail: { campaignId: string; isInProgress?: string }
  ExpertSearchScreen: undefined
}

declare module '@/app/routeTypes' {
  interface AppRoutes extends MarketRoutes {}
}

export const marketScreens: ScreenTable<MarketRoutes> = {
  MyPurchases: { title: '我的买料', screen: lazy(() => import('./trade/PurchasesScreen')) },
  MySales: { title: '我的卖料', screen: lazy(() => import('./trade/SalesScreen')) },
  PurchasesSalesDetail: {
    title: '查看资料',
    example: { predictId: '<prediction>', targetUserId: '<seller>' },
    screen: lazy(() => import('./detail/PredictionScreen')),
  },
  ExpertPage: { title: '专家主页', example: { targetUserId: '<expert>' }, screen: lazy(() => import('./expert/ExpertScreen')) },
  SalesDetail: { title: '卖料明细', example: { predictionId: '<sale>' }, screen: lazy(() => import('./trade/BuyersScreen')) },
  Myparticipation: { title: '我的参与', example: { campaignId: '<campaign>' }, screen: lazy(() => import('./campaign/OwnEntriesScreen')) },
  FeaturedPredict: { title: '精选心水', screen: lazy(() => import('./featured/FeaturedScreen')) },
  PublishPredict: { title: '发布心水', header: true, screen: lazy(() => import('./publish/PublishScreen')) },
  ApplyExpert: { title: '申请专家', screen: lazy(() => import('./apply/ApplyScreen')) },
  CampaignExpertDetail: {
    title: '竞选专家',
    example: { campaignId: '<campaign>' },
    screen: lazy(() => import('./campaign/CampaignScreen')),
  },
  ExpertSearchScreen: { title: '搜索', header: true, screen: lazy(() => import('./search/ExpertSearchScreen')) },
}
