import { act, renderHook } from '@testing-library/react-native'
import { useFreshRecord } from './useFreshRecord'

jest.mock('@react-navigation/native', () => ({ useFocusEffect: jest.fn() }))

test('a like given during a reload is kept, although the response contains the old state', async () => {
  const responses: ((record: { likeStatus: string }) => void)[] = []
  const load = () => new Promise<{ likeStatus: string }>((resolve) => responses.push(resolve))
  const respond = (likeStatus: string) => act(async () => responses.shift()!({ likeStatus }))
  const { result } = await renderHook(() => useFreshRecord('1', load))
  await respond('n')

  await act(async () => result.current.refresh())
  await act(async () => result.current.change({ likeStatus: 'y' }))
  await respond('n')
  expect(result.current.record).toEqual({ likeStatus: 'y' })
})

test('a comment sent during a reload is counted once', async () => {
  const responses: ((record: { replyCount: number }) => void)[] = []
  const { result } = await renderHook(() =>
    useFreshRecord<{ replyCount: number }>('1', () => new Promise((resolve) => responses.push(resolve))),
  )
  const respond = (replyCount: number) => act(async () => responses.shift()!({ replyCount }))
  await respond(3)
  await act(async () => result.current.refresh())
  await act(async () => result.current.change(({ replyCount }) => ({ replyCount: replyCount + 1 })))
  await respond(4)
  expect(result.current.record).toEqual({ replyCount: 4 })
})
