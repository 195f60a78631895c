import { fromHere, goBackOrHome } from '@/account/form/leaving'
import type { UserInfo } from '@/app/base/records'
import { isEmptyStr } from '@/app/base/texts'
import { userStore } from '@/app/UserStore'
import { DVToast } from '@/components/widget/DVToast'
import type { ApiResponse } from '@/net/apiResponse'
import { envelopeOr } from '@/net/outcomes'

type ProfileChange = 'updateAvatar' | 'updateNickname' | 'updateMemo' | 'changeMobileVerify'

/**
 * Changes the own profile. Once the service has accepted, the present screen closes after `leaveAfterMs`.
 * Gives the answer, or null when the call failed.
 */
export async function saveProfile(
  name: ProfileChange,
  change: object | Promise<object>,
  leaveAfterMs: number,
): Promise<ApiResponse | null> {
  const leave = fromHere(goBackOrHome)
  const reply = await envelopeOr(null, name, await change)
  if (!reply?.success) return reply
  keepProfile(reply.data)
  DVToast.toast('修改成功')
  setTimeout(leave, leaveAfterMs)
  return reply
}

/** The answer brings the whole profile; one without it, or that of a login which has ended, must not replace what is known. */
function keepProfile(userInfo?: UserInfo): void {
  if (userInfo?.userId === userStore.userId) userStore.setUserInfo(userInfo)
  else void userStore.requestInfo(() => {})
}

/** Says why the service refused, where it gives a reason. */
export function toastReason(reply: ApiResponse | null): void {
  if (reply && !reply.success && !isEmptyStr(reply.errMessage)) DVToast.toast(reply.errMessage)
}
