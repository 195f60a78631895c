import { fromHere, goBackOrHome } from '@/account/form/leaving'
import { userStore } from '@/app/UserStore'
import type { UserInfo } from '@/base/records'
import { DVToast } from '@/components/widget/DVToast'
import { ask, Refusal } from '@/net/ask'

type ProfileChange = 'updateAvatar' | 'updateNickname' | 'updateMemo' | 'changeMobileVerify'

/**
 * Changes the own profile and tells the user how that went. Once the service has accepted, the present screen
 * closes after `leaveAfterMs`. Gives whether it has.
 */
export async function saveProfile(
  name: ProfileChange,
  change: object | Promise<object>,
  leaveAfterMs: number,
  showRefusal: (reason: string) => void = DVToast.toast,
): Promise<boolean> {
  const leave = fromHere(goBackOrHome)
  try {
    keepProfile(await ask<UserInfo>(name, await change))
  } catch (failure) {
    if (failure instanceof Refusal) showRefusal(failure.message)
    else DVToast.toast('修改失败')
    return false
  }
  DVToast.toast('修改成功')
  setTimeout(leave, leaveAfterMs)
  return true
}

/** The answer brings the whole profile; one without it, or that of a login which has ended, must not replace what is known. */
function keepProfile(userInfo?: UserInfo): void {
  if (userInfo?.userId === userStore.userId) userStore.setUserInfo(userInfo)
  else void userStore.requestInfo()
}
