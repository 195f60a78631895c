import type { ScreenTable } from '@/app/screenTable'

export type ChatRoomRoutes = {
  ChatRoomMainView: { roomId: string; type: string }
  ChatRoomSettingView: {
    roomInfo: object
    members: object[]
    isMuted: boolean
    first4UserInfo: object[]
    onMuteToggle: (muted: boolean) => void
  }
  ChatRoomRoutingView: { backView: string; targetUserId?: string; targetPicture?: string; targetLottery?: object; targetCreation?: object }
  ChatRoomSettingInfoView: { roomInfo: object; type: string }
  ChatRoomLotteryHistoryView: undefined
  ChatRoomBbsForumListView: undefined
  ChatRoomChoseNewspaperListView: undefined
  VChatRoomSendBackgroundPic: { roomInfo: object }
}

export const chatRoomScreens: ScreenTable<ChatRoomRoutes> = {
  ChatRoomMainView: { title: '聊天室', example: { roomId: '1', type: 'CHAT' } },
  ChatRoomSettingView: {
    title: '聊天室设置',
    example: { roomInfo: {}, members: [], isMuted: false, first4UserInfo: [], onMuteToggle: () => {} },
  },
  ChatRoomRoutingView: { title: '', example: { backView: 'ChatRoomMainView' } },
  ChatRoomSettingInfoView: { title: '聊天室资料', example: { roomInfo: {}, type: 'CHAT' } },
  ChatRoomLotteryHistoryView: { title: '选择开奖' },
  ChatRoomBbsForumListView: { title: '选择帖子' },
  ChatRoomChoseNewspaperListView: { title: '选择图纸' },
  VChatRoomSendBackgroundPic: { title: '背景图片', example: { roomInfo: {} } },
}
