import type { ScreenProps } from '@/app/screenTable'
import type { ChatRoomRoutes } from '@/chatroom/routes'
import { RoomHop } from '@/room/RoomHop'
import { openTarget } from './openTarget'

/** Through it a text room opens other screens without being left. */
export default function ChatRoomRoutingView({ route: { params } }: ScreenProps<ChatRoomRoutes, 'ChatRoomRoutingView'>) {
  return <RoomHop backView={params.backView} returnEvent="closeChat" open={() => openTarget(params)} />
}
