import { request, get } from '@/net/client'
import { ZozOzuvStore, type MarketCallback } from './ZozOzuvStore'

jest.mock('@/net/client', () => ({ request: jest.fn(), get: jest.fn() }))

let store: ZozOzuvStore
beforeEach(() => (store = new ZozOzuvStore()))

const down = new Error('down')
const refusal = { success: false, errMessage: '不行', data: { list: ['x'] } }
const query = { bizId: '1', page: 1, size: 10 }

const operations: [string, (callback: MarketCallback) => Promise<void>, success: unknown, refused: unknown, failed: unknown][] = [
  ['senseRecommendRequest', (tell) => store.senseRecommendRequest(1, 10, 2, '', tell), [1], ['x'], undefined],
  ['continueWinListRequest', (tell) => store.continueWinListRequest(1, 10, 2, 'tm', true, 'a', tell), { list: [1] }, refusal, null],
  ['sixKingRequest', (tell) => store.sixKingRequest(1, 10, 2, 'tm', '3', 'y', tell), { list: [1] }, '不行', {}],
  ['getPredictResult', (tell) => store.getPredictResult(query, tell), { list: [1] }, '不行', down],
  ['buyPurchasesRequest', (tell) => store.buyPurchasesRequest({ predictionId: '1', guaranteed: 'n' }, tell), undefined, '不行', undefined],
  ['applyExpert', (tell) => store.applyExpert(tell), undefined, '不行', '申请失败，请稍后重试'],
  ['canApplyExpert', (tell) => store.canApplyExpert(tell), { list: [1] }, '不行', false],
]

test.each(operations)('%s tells its caller once, in its own way', async (_, run, success, refused, failed) => {
  const tell = jest.fn()
  jest
    .mocked(request)
    .mockResolvedValueOnce({ success: true, data: { list: [1] } })
    .mockResolvedValueOnce(refusal)
    .mockRejectedValueOnce(down)
  for (let i = 0; i < 3; i++) await run(tell)
  expect(tell.mock.calls).toEqual([
    [true, success],
    [false, refused, refusal],
    [false, failed],
  ])
})

test('the counters are those of the lottery asked last', async () => {
  const answers: ((reply: object) => void)[] = []
  jest.mocked(request).mockImplementation(() => new Promise((resolve) => answers.push(resolve as never)))
  const calls = [store.platformSwitchInfoRequest(1), store.platformSwitchInfoRequest(2)]
  answers[1]?.({ success: true, data: { talent: 2 } })
  await calls[1]
  answers[0]?.({ success: true, data: { talent: 0 } })
  await calls[0]
  expect([store.platformSwitchInfo, store.lastGameType, store.platformSwitchInfoLoading]).toEqual([{ talent: 2 }, 2, false])
})

test('the newspapers of a lottery are kept and found by their series', async () => {
  const issues = [{ seriesCode: '12' }, { seriesCode: 13 }]
  const tell = jest.fn()
  jest
    .mocked(get)
    .mockResolvedValueOnce({ success: true, data: { issueList: issues } })
    .mockRejectedValueOnce(down)
  await store.requestKvTkCurrentData('a6', tell)
  await store.requestKvTkCurrentData('a6', tell)
  expect(tell.mock.calls).toEqual([
    [true, issues],
    [false, []],
  ])
  store.gerTkCurrentDataWithSearchList({ seriesCode: 12 }, tell)
  expect(tell).toHaveBeenLastCalledWith([issues[0]])
})
