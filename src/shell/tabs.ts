import type { ComponentType } from 'react'
import { lazy } from '@/app/lazy'
import type { TabRoutes } from '@/app/routeTypes'
import { HomeTab } from './HomeTab'

type Tab = { title: string; screen: ComponentType }

/** The bottom tabs in their order. */
export const bottomTabs: Record<keyof TabRoutes, Tab> = {
  HomeTab: { title: '首页', screen: HomeTab },
  SocialContact: { title: '发现', screen: lazy(() => import('@/social/SocialContact')) },
  ZozOzuvExpert: { title: '淘料', screen: lazy(() => import('@/market/ZozOzuvExpert')) },
  RirIvi: { title: '寻宝', screen: lazy(() => import('@/treasure/RirIvi')) },
  Mine: { title: '我的', screen: lazy(() => import('@/mine/Mine')) },
}
