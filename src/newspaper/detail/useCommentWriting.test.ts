import { act, renderHook } from '@testing-library/react-native'
import { userStore } from '@/app/UserStore'
import { zozozuvArticleDetailStore } from '@/graphic/ZozozuvArticleDetailStore'
import { IssueDetail } from './IssueDetail'
import { useCommentWriting } from './useCommentWriting'
import type { IssueComments } from './useIssueComments'

jest.mock('expo-image', () => ({ Image: { prefetch: jest.fn() } }))

const comments = { list: { refresh: jest.fn() }, loadThread: jest.fn(), like: jest.fn() } as unknown as IssueComments
const page = (issueId: string) => ({ issueId, newspaperCode: 'n1' })

async function open() {
  userStore.logIn()
  const detail = new IssueDetail('1')
  detail.issue = page('1')
  const { result, rerender } = await renderHook(() => useCommentWriting(detail, comments))
  const turnTo = async (issueId: string) => {
    detail.issue = page(issueId)
    await rerender({})
  }
  return { writing: result, turnTo }
}
afterEach(() => jest.restoreAllMocks())

test('the composer closes with its issue and stays closed when the reader comes back', async () => {
  const { writing, turnTo } = await open()
  await act(async () => writing.current.commentOnIssue())
  expect(writing.current.isWriting).toBe(true)
  await turnTo('2')
  expect(writing.current.isWriting).toBe(false)
  await turnTo('1')
  expect(writing.current.isWriting).toBe(false)
})

test('a comment on its way is not sent twice, and its answer leaves the next one alone', async () => {
  let arrive = () => {}
  const send = jest.spyOn(zozozuvArticleDetailStore, 'replyTKPostRequest').mockImplementation(async (_comment, callback) => {
    arrive = () => callback(true, {})
  })
  const { writing, turnTo } = await open()
  await act(async () => writing.current.commentOnIssue())
  await act(async () => writing.current.send('好', []))
  await act(async () => writing.current.send('好', []))
  expect(send).toHaveBeenCalledTimes(1)

  await turnTo('2')
  await act(async () => writing.current.commentOnIssue())
  await act(async () => arrive())
  expect(writing.current.isWriting).toBe(true)
})
