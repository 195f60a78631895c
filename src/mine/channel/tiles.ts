import type { ComponentType } from 'react'
import { push } from '@/app/navigation'
import { AboutUs } from '@/components/drawing/AboutUs'
import type { DrawingProps } from '@/components/drawing/createDrawing'
import { CustomerService } from '@/components/drawing/CustomerService'
import { FansRanking } from '@/components/drawing/FansRanking'
import { Feedback } from '@/components/drawing/Feedback'
import { HeatRanking } from '@/components/drawing/HeatRanking'
import { InviteFriends } from '@/components/drawing/InviteFriends'
import { MyComments } from '@/components/drawing/MyComments'
import { MyLevel } from '@/components/drawing/MyLevel'
import { MyMedals } from '@/components/drawing/MyMedals'
import { MyPromotion } from '@/components/drawing/MyPromotion'
import { MyPurchases } from '@/components/drawing/MyPurchases'
import { MySales } from '@/components/drawing/MySales'
import { MyWallet } from '@/components/drawing/MyWallet'
import { PointsRanking } from '@/components/drawing/PointsRanking'

export type Tile = { title: string; category: string; Icon: ComponentType<DrawingProps>; open: () => void }

export const sections: { title: string; tiles: Tile[] }[] = [
  {
    title: '我的频道',
    tiles: [
      { title: '我的评论', category: 'chanle', Icon: MyComments, open: () => push('MyComment') },
      { title: '我的等级', category: 'level', Icon: MyLevel, open: () => push('MyLevel') },
      { title: '我的勋章', category: 'medal', Icon: MyMedals, open: () => push('MyMedal') },
      { title: '邀请好友', category: 'invite', Icon: InviteFriends, open: () => push('InviteFriends') },
      { title: '我的买料', category: 'buy', Icon: MyPurchases, open: () => push('MyPurchases') },
      { title: '我的卖料', category: 'sell', Icon: MySales, open: () => push('MySales') },
      { title: '我的推广', category: 'promotion', Icon: MyPromotion, open: () => push('MyPromotionScreen') },
      { title: '我的账户', category: 'account', Icon: MyWallet, open: () => push('AccountCenterNew') },
    ],
  },
  {
    title: '排行榜',
    tiles: [
      { title: '粉丝排行', category: 'fan', Icon: FansRanking, open: () => push('ExpertForumRankDetail', { type: '粉丝榜' }) },
      { title: '热度排行', category: 'hot', Icon: HeatRanking, open: () => push('ExpertForumRankDetail', { type: '人气榜' }) },
      { title: '积分排行', category: 'score', Icon: PointsRanking, open: () => push('ExpertForumRankDetail', { type: '积分榜' }) },
    ],
  },
  {
    title: '平台信息',
    tiles: [
      { title: '联系客服', category: 'contact', Icon: CustomerService, open: () => push('CustomerService') },
      { title: '关于我们', category: 'about', Icon: AboutUs, open: () => push('AboutUs') },
      { title: '意见反馈', category: 'feedback', Icon: Feedback, open: () => push('CustomerService') },
    ],
  },
]
