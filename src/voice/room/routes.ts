import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'
import type { RoomSetupMemo } from '@/room/RoomInfo'

export type VoiceRoomRoutes = {
  VChatRoomMainView: { roomId: string; type: string; asyncStorageRoomInfoData?: RoomSetupMemo }
  VChatRoomRoutingView: { backView: string; targetUserId?: string; graphicSolutioId?: string }
}

declare module '@/app/routeTypes' {
  interface AppRoutes extends VoiceRoomRoutes {}
}

export const voiceRoomScreens: ScreenTable<VoiceRoomRoutes> = {
  VChatRoomMainView: {
    title: '语音房',
    screen: lazy(() => import('./main/VChatRoomMainView')),
    example: { roomId: '<voiceRoom>', type: 'enterRoom' },
  },

  VChatRoomRoutingView: {
    title: '',
    screen: lazy(() => import('./routing/VChatRoomRoutingView')),
    example: { backView: 'VChatRoomMainView' },
  },
}
