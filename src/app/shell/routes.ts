import { lazy } from 'react'
import { accountScreens } from '@/account/routes'
import type { AppRoutes } from '@/app/routeTypes'
import type { ScreenTable } from '@/app/screenTable'
import { campaignScreens } from '@/campaign/routes'
import { chatRoomScreens } from '@/chatroom/routes'
import { expertForumScreens } from '@/expertforum/routes'
import { forumScreens } from '@/forum/routes'
import { graphicScreens } from '@/graphic/routes'
import { homeScreens } from '@/home/routes'
import { lotteryScreens } from '@/lottery/routes'
import { marketScreens } from '@/market/routes'
import { mineScreens } from '@/mine/routes'
import { newspaperScreens } from '@/newspaper/routes'
import { roomScreens } from '@/room/routes'
import { searchScreens } from '@/search/routes'
import { socialScreens } from '@/social/routes'
import { treasureScreens } from '@/treasure/routes'
import { voiceRoomScreens } from '@/voice/room/routes'
import { walletScreens } from '@/wallet/routes'
import { Welcome } from './Welcome'

export type ShellRoutes = {
  Welcome: undefined
  MainTab: undefined
  DORVWebView: { url: string; title?: string }
}

const shellScreens: ScreenTable<ShellRoutes> = {
  Welcome: { title: 'Mirevo', screen: Welcome },
  MainTab: { title: 'Mirevo', screen: lazy(() => import('./MainTab')) },
  DORVWebView: { title: '网页', example: { url: 'about:blank' } },
}

/** Every screen of the root stack. */
export const screens: ScreenTable<AppRoutes> = {
  ...shellScreens,
  ...lotteryScreens,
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
