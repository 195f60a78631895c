import { act, renderHook } from '@testing-library/react-native'
import { request } from '@/net/client'
import { useVisits } from './useVisits'

jest.mock('@/net/client', () => ({ request: jest.fn(async () => ({ success: true, data: { list: [] } })) }))

test('a pull asks anew after a second, unless the user has left', async () => {
  jest.useFakeTimers()
  const { result, unmount } = await renderHook(useVisits)
  await act(() => result.current.refresh())
  expect(result.current.isRefreshing).toBe(true)
  await act(() => jest.advanceTimersByTime(1000))
  expect(result.current.isRefreshing).toBe(false)
  expect(request).toHaveBeenCalledTimes(2)

  await act(() => result.current.refresh())
  await unmount()
  jest.advanceTimersByTime(1000)
  expect(request).toHaveBeenCalledTimes(2)
})
