import { act, renderHook } from '@testing-library/react-native'
import { DVToast } from '@/components/widget/DVToast'
import { request } from '@/net/client'
import { useClients, type ClientTab } from './useClients'

jest.mock('@/net/client', () => ({ request: jest.fn() }))
jest.mock('@/components/widget/DVToast', () => ({ DVToast: { toast: jest.fn() } }))

const toasts = () => jest.mocked(DVToast.toast).mock.calls.map(([text]) => text)
const refusal = { success: false, errMessage: '服务繁忙' }

let refuse: string | undefined

beforeEach(() => {
  jest.clearAllMocks()
  refuse = undefined
  jest.mocked(request).mockImplementation(async (name, params = {}) => {
    if (refuse && name.includes(refuse)) return refusal
    if (name.endsWith('Cnt')) return { success: true, data: { totalCnt: name === 'getMyCustomerCnt' ? 25 : 3 } }
    const { page } = params as { page: number }
    return { success: true, data: { list: Array.from({ length: page < 3 ? 10 : 5 }, (_, i) => ({ userId: `${name} ${page} ${i}` })) } }
  })
})

const open = () =>
  renderHook(({ tab, search }: { tab: ClientTab; search: string }) => useClients(tab, search), {
    initialProps: { tab: 'mine', search: '' },
  })

test('each way of loading has its own words for a failure', async () => {
  refuse = 'CustomerList'
  const { result } = await open()
  expect(result.current).toMatchObject({ status: 'failed', isOpen: false, errorText: '服务繁忙' })

  refuse = undefined
  await act(async () => result.current.refresh())
  expect(result.current).toMatchObject({ status: 'ready', isOpen: true, counts: { totalCnt: 25 } })

  refuse = 'CustomerList'
  await act(async () => result.current.loadMore())
  expect([toasts().at(-1), result.current.items.length, result.current.hasMore]).toEqual(['上拉加载更多失败', 10, true])

  refuse = 'CustomerCnt'
  await act(async () => result.current.refresh())
  expect([toasts().at(-1), result.current.items.length, result.current.hasMore]).toEqual(['下拉刷新失败', 0, false])
  expect(result.current.counts).toEqual({ totalCnt: 25 })
})

test('counts of a tab that was left do not arrive in the next', async () => {
  const { result, rerender } = await open()
  let answerLate = () => {}
  const usual = jest.mocked(request).getMockImplementation()!
  jest.mocked(request).mockImplementation(async (name, params) => {
    if (name === 'getMyCustomerCnt') await new Promise<void>((resolve) => (answerLate = resolve))
    return usual(name, params)
  })
  await act(async () => result.current.refresh())
  await rerender({ tab: 'others', search: '' })
  await act(async () => answerLate())
  expect(result.current.counts).toEqual({ totalCnt: 3 })
  expect(result.current.items[0]?.userId).toBe('getOtherCustomerList 1 0')
})
