import { navigate, push, replace } from '@/app/navigation'
import { userStore } from '@/app/UserStore'
import { LOGIN_ROUTE_NAME } from '@/base/routeNames'

type RoomEntryOptions = {
  /** How the room is entered; "enterRoom" joins it as it is. */
  type?: string
  /** Puts the room in the place of the present screen. */
  replace?: boolean
}

/** Tells whether the user is logged in; who isn't gets to the login screen. */
export function redirectToSigninIfNeeded(): boolean {
  if (!userStore.isLogin) push(LOGIN_ROUTE_NAME)
  return userStore.isLogin
}

const enter =
  (route: 'ChatRoomMainView' | 'VChatRoomMainView') =>
  (roomId: string, options: RoomEntryOptions = {}): void => {
    if (!redirectToSigninIfNeeded()) return
    const open = options.replace ? replace : navigate
    open(route, { roomId, type: options.type ?? 'enterRoom' })
  }

export const navigateToChatRoom = enter('ChatRoomMainView')
export const navigateToVoiceRoom = enter('VChatRoomMainView')
