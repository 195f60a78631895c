import type { ServiceData } from '@/net/apiResponse'
import { Refusal } from '@/net/ask'
import type { MarketCallback } from './ZozOzuvStore'

/**
 * An operation of the store for those who wait: the payload of a success. A refusal fails with the service's own
 * words, or with `wordless` when it has none; when no answer came, it fails with any other error.
 */
export const outcomeOf = <Data = ServiceData>(start: (callback: MarketCallback) => void, wordless = '请求失败'): Promise<Data> =>
  new Promise((resolve, reject) =>
    start((ok, payload, refusal) => {
      if (ok) resolve(payload)
      else if (refusal) reject(new Refusal(refusal.errMessage || wordless, refusal.errCode))
      else reject(payload instanceof Error ? payload : new Error('网络异常'))
    }),
  )
