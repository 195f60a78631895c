import { userStore } from '@/app/UserStore'
import { API_CODES, ERROR_MESSAGES } from '@/base/codes'
import { DVToast } from '@/components/widget/DVToast'
import type { ServiceData } from '@/net/apiResponse'
import { request } from '@/net/client'
import { viewerName } from './viewer'

/** "refused" ends the visit, "failed" may be tried again. */
export type TurnedAway = 'kicked' | 'closed' | 'refused' | 'failed'

/** Who is let in gets what the room service has to say to him. */
export type Joining = { isIn: true; reply: ServiceData } | { isIn: false; why: TurnedAway }

const loginProblems: Record<string, string> = {
  [API_CODES.USER_ERROR_10006]: ERROR_MESSAGES.USER_ERROR_10006,
  [API_CODES.USER_ERROR_10033]: ERROR_MESSAGES.USER_ERROR_10033,
  [API_CODES.USER_ERROR_10034]: ERROR_MESSAGES.USER_ERROR_10034,
}

const is = (errCode: string | undefined, code: number): boolean => String(errCode) === String(code)
const turnAway = (why: TurnedAway): Joining => ({ isIn: false, why })

/** Asks the room service to let the viewer in, and tells him why it does not. */
export async function joinRoom(roomId: string, isTokenNew = false): Promise<Joining> {
  // Some refusals end the login before they get here.
  const wasLoggedIn = userStore.isLogin
  const { success, data, errCode, errMessage } = await request('joinChatRoomRequest', { roomId, nickname: viewerName() })
  if (success === true) return { isIn: true, reply: data }
  // These two are told by a dialog.
  if (is(errCode, API_CODES.ROOM_CLOSED)) return turnAway('closed')
  if (wasLoggedIn && is(errCode, API_CODES.ROOM_ACCESS_DENIED)) return turnAway('kicked')
  if (!wasLoggedIn && is(errCode, API_CODES.ANONYMOUS_TOKEN_EXPIRED)) return joinWithNewToken(roomId, isTokenNew)
  DVToast.toast((wasLoggedIn && loginProblems[String(errCode)]) || errMessage || ERROR_MESSAGES.UNKNOWN_ERROR)
  return turnAway(wasLoggedIn ? 'refused' : 'failed')
}

async function joinWithNewToken(roomId: string, isTokenNew: boolean): Promise<Joining> {
  if (!isTokenNew) DVToast.toast(ERROR_MESSAGES.ANONYMOUS_TOKEN_EXPIRED)
  if (!isTokenNew && (await userStore.getAnonymousTokenAction())) return joinRoom(roomId, true)
  DVToast.toast(ERROR_MESSAGES.ANONYMOUS_TOKEN_EXPIRED_ERROR)
  return turnAway('refused')
}
