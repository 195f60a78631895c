import { DVToast } from '@/components/widget/DVToast'
import type { ApiName } from '@/net/apiTable'
import { ask, dataOf } from '@/net/ask'
import { requestWoithParamStr } from '@/net/client'
import { messageOf } from '@/net/diagnostics'

/** Sends a request. Resolves to false if it fails, after showing the reason in a toast. */
export const trySend = (name: ApiName, body: object): Promise<boolean> => succeeds(() => ask(name, body))

/** Like `trySend`, for requests with the id in their path. */
export const trySendWithId = (name: ApiName, id: string): Promise<boolean> =>
  succeeds(async () => dataOf(await requestWoithParamStr(name, id)))

async function succeeds(send: () => Promise<unknown>): Promise<boolean> {
  try {
    await send()
    return true
  } catch (failure) {
    DVToast.toast(messageOf(failure) || '请求失败')
    return false
  }
}
