import { lazy } from '@/app/lazy'
import type { ScreenTable } from '@/app/screenTable'

export type VoiceRoomRoutes = {
  VChatRoomMainView: { roomId: string; type: string; asyncStorageRoomInfoData?: object }
  VChatRoomRoutingView: { backView: string; targetUserId?: string; graphicSolutioId?: string }
}

export const voiceRoomScreens: ScreenTable<VoiceRoomRoutes> = {
  VChatRoomMainView: { title: '语音房', example: { roomId: '1', type: 'VOICE' } },
  VChatRoomRoutingView: {
    title: '',
    screen: lazy(() => import('./routing/VChatRoomRoutingView')),
    example: { backView: 'VChatRoomMainView' },
  },
}
