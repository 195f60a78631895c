import { HttpFailure, parseBody, sendHttp, type HttpCall } from '@/platform/http'
import type { ServiceData } from './apiResponse'
import { mendFields } from './mendFields'

export const TIME_OUT = 30_000

const statusTexts: Record<number, string> = { 400: '接口参数错误', 401: '登录信息过期' }

const describeStatus = (status: number): string => (status >= 500 ? '服务器异常' : (statusTexts[status] ?? '其它错误'))

/**
 * One request outside the client: no app headers, no adapters, no second try. Resolves to the body
 * as the service sent it, but for values of the wrong kind; any status outside 200 to 299 is a failure.
 */
export async function sendPlain(call: HttpCall): Promise<ServiceData> {
  const { status, text } = await sendHttp({ timeout: TIME_OUT, ...call })
  if (status < 200 || status > 299) throw new HttpFailure('status', describeStatus(status), status)
  const body = parseBody(text)
  mendFields(body)
  return body
}
