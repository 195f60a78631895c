import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'

export type MineRoutes = {
  MyChannel: undefined
  PersonalCenter: { targetUserId: string }
  BrowsingHistoryTopTabs: undefined
  AboutUs: undefined
  MyComment: undefined
  CustomerService: undefined
}

declare module '@/app/routeTypes' {
  interface AppRoutes extends MineRoutes {}
}

export const mineScreens: ScreenTable<MineRoutes> = {
  MyChannel: { title: '我的频道', header: 'gradient', screen: lazy(() => import('./channel/MyChannel')) },
  PersonalCenter: {
    title: '个人中心',
    example: { targetUserId: '<expert>' },
    screen: lazy(() => import('./centre/PersonalCenterScreen')),
  },
  BrowsingHistoryTopTabs: { title: '浏览记录', header: true, screen: lazy(() => import('./history/BrowsingHistoryTopTabs')) },
  AboutUs: { title: '关于我们', header: true, screen: lazy(() => import('./about/AboutUsScreen')) },
  MyComment: { title: '我的评论', needsLogin: true, screen: lazy(() => import('./comments/MyComment')) },
  CustomerService: { title: '客服', header: true, screen: lazy(() => import('./service/CustomerServiceScreen')) },
}
