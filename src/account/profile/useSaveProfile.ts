import { useNavigation } from '@react-navigation/native'
import { goBackOrHome } from '@/account/form/leaving'
import type { UserInfo } from '@/app/base/records'
import { isEmptyStr } from '@/app/base/texts'
import { userStore } from '@/app/UserStore'
import { DVToast } from '@/components/widget/DVToast'
import type { ApiResponse } from '@/net/apiResponse'
import { envelopeOr } from '@/net/outcomes'

type ProfileChange = 'updateAvatar' | 'updateNickname' | 'updateMemo' | 'changeMobileVerify'

/** Null when the call failed. */
export type SaveProfile = (change: object) => Promise<ApiResponse | null>

/** Changes the own profile. Once the service has accepted, the screen closes after `leaveAfterMs`, unless the user was faster. */
export function useSaveProfile(name: ProfileChange, leaveAfterMs: number): SaveProfile {
  const navigation = useNavigation()
  const leave = () => {
    if (navigation.isFocused()) goBackOrHome()
  }
  return async (change) => {
    const reply = await envelopeOr(null, name, change)
    if (!reply?.success) return reply
    keepProfile(reply.data)
    DVToast.toast('修改成功')
    setTimeout(leave, leaveAfterMs)
    return reply
  }
}

/** The answer brings the whole profile; one without it must not empty what is known. */
function keepProfile(userInfo?: UserInfo): void {
  if (userInfo?.userId) userStore.setUserInfo(userInfo)
  else void userStore.requestInfo(() => {})
}

/** Says why the service refused, where it gives a reason. */
export function toastReason(reply: ApiResponse | null): void {
  if (reply && !reply.success && !isEmptyStr(reply.errMessage)) DVToast.toast(reply.errMessage)
}
