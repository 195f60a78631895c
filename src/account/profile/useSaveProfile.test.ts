import { act, renderHook } from '@testing-library/react-native'
import { goBack } from '@/app/navigation'
import { userStore } from '@/app/UserStore'
import { request } from '@/net/client'
import { useSaveProfile } from './useSaveProfile'

const mockNavigation = { isFocused: jest.fn() }

jest.mock('@/net/client', () => ({ request: jest.fn() }))
jest.mock('@/app/navigation', () => ({ canGoBack: () => true, goBack: jest.fn() }))
jest.mock('@react-navigation/native', () => ({ useNavigation: () => mockNavigation }))

const answers = jest.mocked(request)
const before = { userId: '1', nickname: '旧名字', avatar: '' }

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  mockNavigation.isFocused.mockReturnValue(true)
  userStore.setUserInfo(before)
})

async function save(data?: object): Promise<void> {
  answers.mockResolvedValueOnce({ success: true, data } as never)
  const { result } = await renderHook(() => useSaveProfile('updateNickname', 200))
  await act(() => result.current({ nickname: '新名字' }))
}

test('a change brings the new profile and closes the screen', async () => {
  const after = { ...before, nickname: '新名字' }
  await save(after)
  expect(userStore.userInfo).toEqual(after)
  expect(goBack).not.toHaveBeenCalled()
  jest.advanceTimersByTime(200)
  expect(goBack).toHaveBeenCalledTimes(1)
})

test('whoever has left already is not sent back another screen', async () => {
  await save(before)
  mockNavigation.isFocused.mockReturnValue(false)
  jest.advanceTimersByTime(200)
  expect(goBack).not.toHaveBeenCalled()
})

test('an answer without the profile empties nothing, the profile is asked for', async () => {
  answers.mockResolvedValue({ success: false } as never)
  await save(undefined)
  expect(userStore.userInfo).toEqual(before)
  expect(answers).toHaveBeenLastCalledWith('useinfoAction', undefined)
})
