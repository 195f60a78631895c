import { act, renderHook, waitFor } from '@testing-library/react-native'
import { zozozuvArticleDetailStore } from '@/graphic/ZozozuvArticleDetailStore'
import type { IssueDetail } from './IssueDetail'
import { useIssueComments } from './useIssueComments'

jest.mock('expo-image', () => ({ Image: { prefetch: jest.fn() } }))

test('a comment that slips onto the next page shows once', async () => {
  jest.spyOn(zozozuvArticleDetailStore, 'newspaperIssuePost').mockImplementation(async ({ page, size }, callback) => {
    const first = (page - 1) * (size - 1)
    callback(true, { replies: Array.from({ length: size }, (_, i) => ({ postId: String(first + i) })) })
  })
  const { result } = await renderHook(() => useIssueComments({ commentedIssue: '1' } as IssueDetail))
  await waitFor(() => expect(result.current.list.items).toHaveLength(10))
  await act(async () => result.current.list.loadMore())
  await waitFor(() =>
    expect(result.current.list.items.map(({ postId }) => Number(postId))).toEqual(Array.from({ length: 19 }, (_, i) => i)),
  )
})
