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
  MessageListItemDetail: { data: object; time?: string }
}

export const socialScreens: ScreenTable<SocialRoutes> = {
  MessageDetail: { title: '系统消息', header: true },
  FollowFans: { title: '关注与粉丝' },
  Activity: { title: '活动', header: true },
  CommentList: { title: '评论和@' },
  FavoritesAndLikes: { title: '喜欢和收藏', header: true },
  FollowedList: { title: '已关注', header: true },
  ZuroVizaCreation: { title: '创作' },
  MessageList: { title: '系统消息', example: { type: '1' } },
  MessageListItemDetail: { title: '消息详情', example: { data: {} } },
}
