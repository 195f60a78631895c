import { navigate, replace } from '@/app/navigation'
import { requireLogin } from '@/app/requireLogin'

type RoomEntryOptions = {
  /** How the room is entered; "enterRoom" joins it as it is. */
  type?: string
  /** Puts the room in the place of the present screen. */
  replace?: boolean
}

export const redirectToSigninIfNeeded = requireLogin

const enter =
  (route: 'ChatRoomMainView' | 'VChatRoomMainView') =>
  (roomId: string, options: RoomEntryOptions = {}): void => {
    if (!redirectToSigninIfNeeded()) return
    const open = options.replace ? replace : navigate
    open(route, { roomId, type: options.type ?? 'enterRoom' })
  }

export const navigateToChatRoom = enter('ChatRoomMainView')
export const navigateToVoiceRoom = enter('VChatRoomMainView')
