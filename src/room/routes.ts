import type { ScreenTable } from '@/app/screenTable'

export type RoomRoutes = {
  CreateChatRoomController: { type: string }
  NewspaperListView: { choseNewspaper?: object; createChatRoomData?: object; onSubmitPost: (pick: unknown) => void }
  VChatRoomSettingView: {
    type: string
    roomInfo: object
    asyncStorageRoomInfoData?: object
    choseNewspaper?: object
    choseSeriesData?: object
    comeView?: string
  }
  VChatRoomSettingNewspaperListView: {
    roomInfo: object
    asyncStorageRoomInfoData?: object
    choseNewspaper?: object
    choseSeriesData?: object
  }
  VChatRoomChoseNewspaperListView: { choseNewspaper?: object; roomInfo?: object }
  VChatRoomUserListView: { roomInfo: object; viewType: string; roomId?: string }
  VChatRoomCloseRoomView: { userId: string; listTypeParam: string }
}

export const roomScreens: ScreenTable<RoomRoutes> = {
  CreateChatRoomController: { title: '创建房间', example: { type: 'VOICE' } },
  NewspaperListView: { title: '选择图纸', example: { onSubmitPost: () => {} } },
  VChatRoomSettingView: { title: '房间设置', example: { type: 'VOICE', roomInfo: {} } },
  VChatRoomSettingNewspaperListView: { title: '选择图纸', example: { roomInfo: {} } },
  VChatRoomChoseNewspaperListView: { title: '选择图纸', example: { choseNewspaper: {} } },
  VChatRoomUserListView: { title: '房间成员', example: { roomInfo: {}, viewType: 'member' } },
  VChatRoomCloseRoomView: { title: '房间已结束', example: { userId: '1001', listTypeParam: 'VOICE' } },
}
