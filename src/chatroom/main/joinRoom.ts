import { userStore } from '@/app/UserStore'
import { API_CODES, ERROR_MESSAGES } from '@/base/codes'
import { DVToast } from '@/components/widget/DVToast'
import { request } from '@/net/client'

/** "refused" ends the visit, "failed" may be tried again. */
export type Joining = 'joined' | 'kicked' | 'closed' | 'refused' | 'failed'

const loginProblems: Record<string, string> = {
  [API_CODES.USER_ERROR_10006]: ERROR_MESSAGES.USER_ERROR_10006,
  [API_CODES.USER_ERROR_10033]: ERROR_MESSAGES.USER_ERROR_10033,
  [API_CODES.USER_ERROR_10034]: ERROR_MESSAGES.USER_ERROR_10034,
}

const is = (errCode: string | undefined, code: number): boolean => String(errCode) === String(code)

/** Asks the room service to let the viewer in, and tells him what is wrong with his identity. */
export async function joinRoom(roomId: string, isTokenNew = false): Promise<Joining> {
  // Some refusals end the login before they get here.
  const wasLoggedIn = userStore.isLogin
  const reply = await request('joinChatRoomRequest', { roomId, nickname: userStore.userInfo.nickname })
  if (reply.success === true) return 'joined'
  if (is(reply.errCode, API_CODES.ROOM_CLOSED)) return 'closed'
  if (!wasLoggedIn) return is(reply.errCode, API_CODES.ANONYMOUS_TOKEN_EXPIRED) ? joinWithNewToken(roomId, isTokenNew) : 'failed'
  const problem = loginProblems[String(reply.errCode)]
  if (problem) DVToast.toast(problem)
  return is(reply.errCode, API_CODES.ROOM_ACCESS_DENIED) ? 'kicked' : 'refused'
}

async function joinWithNewToken(roomId: string, isTokenNew: boolean): Promise<Joining> {
  if (!isTokenNew) DVToast.toast(ERROR_MESSAGES.ANONYMOUS_TOKEN_EXPIRED)
  if (!isTokenNew && (await userStore.getAnonymousTokenAction())) return joinRoom(roomId, true)
  DVToast.toast(ERROR_MESSAGES.ANONYMOUS_TOKEN_EXPIRED_ERROR)
  return 'refused'
}
