import { settings } from '@/settings'
import type { ApiResponse, ServiceData } from './apiResponse'
import { withoutQuery } from './diagnostics'

/** Turns the answer of a service with a format of its own into the common envelope. */
export type ResponseAdapter = { adapt(body: ServiceData): Promise<ApiResponse> }

export class AdapterFactory {
  private static readonly rules: { pattern: RegExp; adapter: ResponseAdapter }[] = []

  /** Every "*" matches any run of characters; all else keeps its meaning in a regular expression. */
  static registerAdapter(glob: string, adapter: ResponseAdapter): void {
    AdapterFactory.rules.push({ pattern: new RegExp(`^${glob.replaceAll('*', '.*')}$`), adapter })
  }

  /** The first rule that matches the whole key wins. */
  static getAdapter(key: string): ResponseAdapter | undefined {
    return AdapterFactory.rules.find(({ pattern }) => pattern.test(key))?.adapter
  }
}

const accepted = { success: true, errCode: '', errMessage: '' }

/** The KV and domain services send a record, with or without a `data` member, or a bare list. */
export const CommonAdapter: ResponseAdapter = {
  async adapt(body) {
    if (body === '' || body === null) return { ...accepted, taskId: 0 }
    if (typeof body !== 'object' || Array.isArray(body)) return { ...accepted, taskId: 0, data: body }
    const { taskId = 0, ...record } = body
    return { ...accepted, taskId, data: 'data' in record ? record.data : record }
  },
}

export const PassThroughAdapter: ResponseAdapter = {
  adapt: async (body) => ({ ...accepted, data: body }),
}

export type DrawAdapterName =
  | 'KestaAdapter'
  | 'LastLotteryResultAdapterA6'
  | 'LastLotteryResultAdapterHK6'
  | 'LastLotteryResultAdapterTW6'
  | 'LastLotteryResultAdapterSG6'
  | 'LastLotteryResultAdapterXA6'
  | 'LotteryHistoryAdapter'
  | 'LotteryOpenAdapter'
  | 'LotteryResultAdapter'

const drawAdapters: Partial<Record<DrawAdapterName, ResponseAdapter>> = {}

/** The lottery folder hands over its adapters when it loads; until then draws arrive as the service sent them. */
export function setDrawAdapters(adapters: Record<DrawAdapterName, ResponseAdapter>): void {
  Object.assign(drawAdapters, adapters)
}

const fromLottery = (name: DrawAdapterName): ResponseAdapter => ({
  adapt: async (body) => drawAdapters[name]?.adapt(body) ?? body,
})

AdapterFactory.registerAdapter(`*//${settings.partnerPictureHost}/*`, fromLottery('KestaAdapter'))
AdapterFactory.registerAdapter('*/a6/issue/currentInfo', fromLottery('LastLotteryResultAdapterA6'))
AdapterFactory.registerAdapter('*/(hk6|kl8)/issue/currentInfo', fromLottery('LastLotteryResultAdapterHK6'))
AdapterFactory.registerAdapter('*/tw6/issue/currentInfo', fromLottery('LastLotteryResultAdapterTW6'))
AdapterFactory.registerAdapter('*/sg6/issue/currentInfo', fromLottery('LastLotteryResultAdapterSG6'))
AdapterFactory.registerAdapter('*/xa6/issue/currentInfo', fromLottery('LastLotteryResultAdapterXA6'))
AdapterFactory.registerAdapter('*/gr/*/history/*', fromLottery('LotteryHistoryAdapter'))
AdapterFactory.registerAdapter('*/gr/*/issue/info', CommonAdapter)
AdapterFactory.registerAdapter('*/gr/*/issue/open', fromLottery('LotteryOpenAdapter'))
AdapterFactory.registerAdapter('*/gr/*/current', PassThroughAdapter)
AdapterFactory.registerAdapter('*/gr/*/issue/*', fromLottery('LotteryResultAdapter'))
// The optional slash makes this match "/dorv" anywhere: the paths of the KV and domain services begin with it.
AdapterFactory.registerAdapter('*/dorv/?*', CommonAdapter)

/** The envelope made by the adapter of the request's address; without one, the body as it came. */
export async function processApiResponse(answer: { url: string; body: ServiceData }): Promise<ServiceData> {
  const adapter = AdapterFactory.getAdapter(withoutQuery(answer.url))
  return adapter ? adapter.adapt(answer.body) : answer.body
}
