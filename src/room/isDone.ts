import { DVToast } from '@/components/widget/DVToast'
import type { ApiName } from '@/net/apiTable'
import { ask, dataOf } from '@/net/ask'
import { requestWoithParamStr } from '@/net/client'
import { messageOf } from '@/net/diagnostics'

/** Asks a service to do something. False when it was not done: the user has been told why. */
export const isDone = (name: ApiName, body: object): Promise<boolean> => succeeds(() => ask(name, body))

/** The same for an operation that names its object in the address. */
export const isDoneTo = (name: ApiName, id: string): Promise<boolean> => succeeds(async () => dataOf(await requestWoithParamStr(name, id)))

async function succeeds(order: () => Promise<unknown>): Promise<boolean> {
  try {
    await order()
    return true
  } catch (failure) {
    DVToast.toast(messageOf(failure) || '请求失败')
    return false
  }
}
