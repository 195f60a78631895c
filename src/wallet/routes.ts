import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'

export type WalletRoutes = {
  PointsCenter: undefined
  StarCenter: undefined
  TopUpCenter: undefined
  TopUpRecord: undefined
  TopUpResult: { amount?: number; orderId?: string; orderTime?: string } | undefined
  AccountCenter: undefined
  StarExchange: undefined
  AccountCenterNew: undefined
  WithdrawcashView: undefined
  BindPlatformView: undefined
  SigninView: undefined
}

declare module '@/app/routeTypes' {
  interface AppRoutes extends WalletRoutes {}
}

export const walletScreens: ScreenTable<WalletRoutes> = {
  PointsCenter: { title: '积分中心', header: true, screen: lazy(() => import('./centre/PointsCenter')) },
  StarCenter: { title: '星星中心', header: true, screen: lazy(() => import('./centre/StarCenter')) },
  TopUpCenter: { title: '充值中心', screen: lazy(() => import('./topUp/TopUpCenter')) },
  TopUpRecord: { title: '充值记录', screen: lazy(() => import('./orders/TopUpRecord')) },
  TopUpResult: { title: '充值结果', screen: lazy(() => import('./result/TopUpResult')) },
  AccountCenter: { title: '我的账户', screen: lazy(() => import('./account/AccountCenter')) },
  StarExchange: { title: '兑换星星', needsLogin: true, screen: lazy(() => import('./exchange/StarExchange')) },
  AccountCenterNew: { title: '我的账户', screen: lazy(() => import('./account/AccountCenterNew')) },
  WithdrawcashView: { title: '提现', needsLogin: true, screen: lazy(() => import('./withdrawal/WithdrawcashView')) },
  BindPlatformView: { title: '绑定平台账号', needsLogin: true, screen: lazy(() => import('./withdrawal/BindPlatformView')) },
  SigninView: { title: '任务中心', needsLogin: true, screen: lazy(() => import('./tasks/SigninView')) },
}
