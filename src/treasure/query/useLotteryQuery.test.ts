import { act, renderHook, waitFor } from '@testing-library/react-native'
import { lotteryStore } from '@/lottery/LotteryStore'
import { serveRequests } from '@/net/fakeServer'
import { useLotteryQuery } from './useLotteryQuery'

jest.spyOn(console, 'info').mockImplementation()

test('adds a new draw without scrolling to the top', async () => {
  const terms = ['2025-025']
  serveRequests(() => ({ data: { rols: terms.map((yearAndTerm) => ({ yearAndTerm })) } }))
  const draw = (issue: string) =>
    lotteryStore.setChoseLotteryData({ year: 2025, issue, openCode: [{ value: '07', pet: '', ws: '', color: 'red' }] })
  lotteryStore.choseLotteryType = 'a6'
  draw('2025025')
  const { result } = await renderHook(useLotteryQuery, {})
  await waitFor(() => expect(result.current.list.items).toHaveLength(1))
  terms.unshift('2025-026')
  await act(async () => draw('2025026'))
  await waitFor(() => expect(result.current.list.items.map(({ term }) => term)).toEqual(['026', '025']))
  expect(result.current.list.scrollToTopCount).toBe(0)
})
