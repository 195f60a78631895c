import { act, renderHook } from '@testing-library/react-native'
import { userStore } from '@/app/UserStore'
import { DVToast } from '@/components/widget/DVToast'
import { request } from '@/net/client'
import { useApplication } from './useApplication'

jest.mock('@/app/navigation', () => ({}))
jest.mock('@/components/widget/DVToast', () => ({ DVToast: { show: jest.fn() } }))
jest.mock('@/net/client', () => ({ request: jest.fn() }))

test.each([
  [
    'that the service sends, such as the time from which a winner can apply',
    { success: false, errMessage: '今晚24:00后即可申请' },
    '今晚24:00后即可申请',
  ],
  ['that the conditions are not met, if the service sends no reason', { success: true, data: false }, '您暂时不符合申请专家的条件'],
])('shows the reason %s', async (_, response, reason) => {
  userStore.logIn()
  jest.mocked(request).mockResolvedValue(response)
  const { result } = await renderHook(useApplication)
  await act(() => result.current.apply())
  expect(DVToast.show).toHaveBeenLastCalledWith(reason)
  expect(request).toHaveBeenLastCalledWith('canApplyExpertRequest', {})
})
