import { accountScreens } from '@/account/routes'
import { lazy } from '@/app/lazy'
import type { AppRoutes } from '@/app/routeTypes'
import type { ScreenTable } from '@/app/screenTable'
import { screensByName } from '@/app/useNextScreens'
import { campaignScreens } from '@/campaign/routes'
import { chatRoomScreens } from '@/chatroom/routes'
import { expertForumScreens } from '@/expertforum/routes'
import { forumScreens } from '@/forum/routes'
import { graphicScreens } from '@/graphic/routes'
import { homeScreens } from '@/home/routes'
import { liveScreens } from '@/live/routes'
import { lotteryScreens } from '@/lottery/routes'
import { marketScreens } from '@/market/routes'
import { mineScreens } from '@/mine/routes'
import { TOOLBOXURL } from '@/net/serviceUrls'
import { newspaperScreens } from '@/newspaper/routes'
import { roomScreens } from '@/room/routes'
import { searchScreens } from '@/search/routes'
import { socialScreens } from '@/social/routes'
import { treasureScreens } from '@/treasure/routes'
import { voiceRoomScreens } from '@/voice/room/routes'
import { walletScreens } from '@/wallet/routes'
import { LazyMainTab } from './firstPage'
import { Welcome } from './Welcome'

export type ShellRoutes = {
  Welcome: undefined
  MainTab: undefined
  DORVWebView: { requestUrl?: string; title?: string; showTopNaviBar?: boolean }
}

declare module '@/app/routeTypes' {
  interface AppRoutes extends ShellRoutes {}
}

const shellScreens: ScreenTable<ShellRoutes> = {
  Welcome: { title: 'Mirevo', screen: Welcome },
  MainTab: { title: 'Mirevo', screen: LazyMainTab },
  DORVWebView: { title: '网页', example: { requestUrl: TOOLBOXURL }, screen: lazy(() => import('./web/WebScreen')) },
}

/** Every screen of the root stack. */
export const screens: ScreenTable<AppRoutes> = {
  ...shellScreens,
  ...lotteryScreens,
  ...liveScreens,
  ...newspaperScreens,
  ...homeScreens,
  ...accountScreens,
  ...forumScreens,
  ...graphicScreens,
  ...expertForumScreens,
  ...marketScreens,
  ...campaignScreens,
  ...chatRoomScreens,
  ...roomScreens,
  ...voiceRoomScreens,
  ...walletScreens,
  ...mineScreens,
  ...socialScreens,
  ...treasureScreens,
  ...searchScreens,
}

Object.assign(screensByName, screens)
