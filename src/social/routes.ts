import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'

export type SocialRoutes = {
  MessageDetail: undefined
  FollowFans: { targetUserId?: string; screen?: 'mineFollowTab' | 'MyFans' } | undefined
  Activity: undefined
  CommentList: undefined
  FavoritesAndLikes: undefined
  FollowedList: undefined
  ZuroVizaCreation: undefined
  MessageList: { type: string }
  /** `time` is a new text for each opening. The screen does not use it. */
  MessageListItemDetail: { data: object; time?: string }
}

declare module '@/app/routeTypes' {
  interface AppRoutes extends SocialRoutes {}
}

export const socialScreens: ScreenTable<SocialRoutes> = {
  MessageDetail: { title: '系统消息', header: true, screen: lazy(() => import('./promotion/MessageDetail')) },
  FollowFans: { title: '关注、粉丝、推荐', screen: lazy(() => import('./relations/FollowFans')) },
  Activity: { title: '活动', header: true, screen: lazy(() => import('./activity/Activity')) },
  CommentList: { title: '评论和@', screen: lazy(() => import('./received/CommentList')) },
  FavoritesAndLikes: { title: '喜欢和收藏', header: true, screen: lazy(() => import('./received/FavoritesAndLikes')) },
  FollowedList: { title: '已关注', header: true, screen: lazy(() => import('./followers/FollowedList')) },
  ZuroVizaCreation: { title: '创作', screen: lazy(() => import('./creation/ZuroVizaCreation')) },
  MessageList: { title: '系统消息', example: { type: 's' }, screen: lazy(() => import('./notices/MessageList')) },
  MessageListItemDetail: { title: '查看更多', example: { data: {} }, screen: lazy(() => import('./notices/MessageListItemDetail')) },
}
