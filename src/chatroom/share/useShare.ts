import { goBack } from '@/app/navigation'
import { ERROR_MESSAGES } from '@/base/codes'
import { emitEvent } from '@/base/events'
import { DVToast } from '@/components/widget/DVToast'
import { useChatRoomWebSocketContext } from '@/room/WebSocketProvider'

/** Hands what a picker has chosen to the room beneath, and closes it. While the room can't be reached the picker stays, and with it the choice. */
export function useShare(): typeof emitEvent {
  const socket = useChatRoomWebSocketContext()
  return (name, ...payload) => {
    if (!socket.canSend()) return DVToast.toast(ERROR_MESSAGES.UNKNOWN_ERROR)
    emitEvent(name, ...payload)
    goBack()
  }
}
