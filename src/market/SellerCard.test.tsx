import { act, render, screen } from '@testing-library/react-native'
import { userStore } from '@/app/UserStore'
import type { ApiResponse } from '@/net/apiResponse'
import { request } from '@/net/client'
import { SellerCard } from './SellerCard'

jest.mock('react-native-safe-area-context', () => ({ useSafeAreaInsets: () => ({ top: 0, bottom: 0 }) }))
jest.mock('@/app/navigation', () => ({ push: jest.fn() }))
jest.mock('@/net/client', () => ({
  request: jest.fn(),
  requestWoithParamStr: async () => ({ success: true, data: { nickname: '老王' } }),
  isCancelled: () => false,
}))

test.each<[relation: string, response: ApiResponse, canFollow: boolean]>([
  ['not followed', { success: true, data: { relationFlag: '0' } }, true],
  ['followed', { success: true, data: { relationFlag: '1' } }, false],
  ['missing in the response', { success: true, data: {} }, false],
  ['refused', { success: false }, false],
])('offers to follow the seller only if the relation is known: %s', async (_, response, canFollow) => {
  userStore.logIn()
  userStore.setUserId('1')
  jest.mocked(request).mockResolvedValue(response)
  await render(<SellerCard userId="7" />)
  await act(async () => {})
  screen.getByText('老王')
  expect(screen.queryByRole('button', { name: '关注' }) !== null).toBe(canFollow)
})
