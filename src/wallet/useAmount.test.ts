import { act, renderHook } from '@testing-library/react-native'
import { leaveWhenInFront } from '@/app/navigation'
import { userStore } from '@/app/UserStore'
import { DVToast } from '@/components/widget/DVToast'
import { request } from '@/net/client'
import { useAmount } from './useAmount'

jest.mock('@react-navigation/native', () => ({ useRoute: () => ({ key: 'here' }) }))
jest.mock('@/app/navigation', () => ({ leaveWhenInFront: jest.fn() }))
jest.mock('@/components/widget/DVToast', () => ({ DVToast: { toast: jest.fn() } }))
jest.mock('@/net/client', () => ({ request: jest.fn() }))

const UNKNOWN = '未收到结果，请先核对余额和记录'
const proxyPage = async () => '<html>'
const noAnswer = () => Promise.reject(new Error('down'))

/** Answers the booking, then the question for the balance. */
const answerWith = (booking: () => Promise<unknown>, balance: () => Promise<unknown>) =>
  jest.mocked(request).mockImplementation((name) => (name === 'getUserScoreInfo' ? balance() : booking()) as never)
const knownBalance = async () => ({ success: true, data: { score: 0, starBalance: 0 } })

async function typed(text: string, balance?: number) {
  const { result } = await renderHook(() => useAmount(balance))
  await act(async () => result.current.change(text))
  return result
}

beforeEach(() => {
  jest.clearAllMocks()
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  userStore.logIn()
})

test.each<[string, () => Promise<unknown>, { says: string; leaves?: boolean; keeps?: string }]>([
  ['booked', async () => ({ success: true }), { says: '已成功兑换', leaves: true }],
  ['refused', async () => ({ success: false, errMessage: '兑换暂停' }), { says: '兑换暂停', keeps: '50' }],
  ['refused without words', async () => ({ success: false }), { says: '兑换失败', keeps: '50' }],
  ["a proxy's page", proxyPage, { says: UNKNOWN }],
  ['no answer', noAnswer, { says: UNKNOWN }],
])('two presses send one booking: %s', async (_, booking, { says, leaves = false, keeps = '' }) => {
  answerWith(booking, knownBalance)
  const form = await typed('50')
  await act(async () => {
    const { send } = form.current
    await Promise.all([1, 2].map(() => send('withdrawalPlatDo', { value: 50 }, '兑换失败')))
  })
  expect(jest.mocked(request).mock.calls.filter(([name]) => name === 'withdrawalPlatDo')).toHaveLength(1)
  expect(jest.mocked(DVToast.toast).mock.calls).toEqual([[says]])
  expect([jest.mocked(leaveWhenInFront).mock.calls, form.current.text]).toEqual([leaves ? [['here']] : [], keeps])
  expect(form.current.isWaiting).toBe(false)
})

test('after a lost answer nothing more goes out before the new balance is there', async () => {
  answerWith(noAnswer, noAnswer)
  const form = await typed('50')
  await act(() => form.current.send('withdrawalPlatDo', {}, ''))
  expect([form.current.isWaiting, form.current.isUnsure]).toEqual([true, true])
  answerWith(noAnswer, knownBalance)
  await act(() => form.current.check())
  expect(form.current.isWaiting).toBe(false)
})

test('a form that is opened again waits for the booking of the former one', async () => {
  let answer = (_: unknown) => {}
  answerWith(() => new Promise((resolve) => (answer = resolve)), knownBalance)
  const former = await typed('50')
  await act(async () => void former.current.send('withdrawalPlatDo', {}, ''))
  const form = await typed('50')
  await act(() => form.current.send('withdrawalPlatDo', {}, ''))
  expect(form.current.isWaiting).toBe(true)
  await act(async () => answer({ success: true }))
  expect(form.current.isWaiting).toBe(false)
  expect(jest.mocked(request).mock.calls.filter(([name]) => name === 'withdrawalPlatDo')).toHaveLength(1)
})

test.each<[string, number | undefined, [text: string, isOver: boolean]]>([
  ['-5', 100, ['5', false]],
  ['1.5', 100, ['15', false]],
  ['1,500', 100, ['1500', true]],
  ['12abc', undefined, ['12', false]],
])('%s with a balance of %s', async (text, balance, shown) => {
  const form = await typed(text, balance)
  expect([form.current.text, form.current.isOver]).toEqual(shown)
  await act(async () => form.current.takeAll())
  expect([form.current.text, form.current.isOver]).toEqual([String(balance ?? shown[0]), false])
})
