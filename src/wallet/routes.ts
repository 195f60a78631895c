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

export const walletScreens: ScreenTable<WalletRoutes> = {
  PointsCenter: { title: '积分中心', header: true },
  StarCenter: { title: '星星中心', header: true },
  TopUpCenter: { title: '充值中心' },
  TopUpRecord: { title: '充值记录' },
  TopUpResult: { title: '充值结果' },
  AccountCenter: { title: '账户中心' },
  StarExchange: { title: '兑换星星' },
  AccountCenterNew: { title: '账户中心' },
  WithdrawcashView: { title: '提现' },
  BindPlatformView: { title: '绑定平台' },
  SigninView: { title: '任务中心' },
}
