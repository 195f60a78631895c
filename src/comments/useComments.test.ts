import { act, renderHook, waitFor } from '@testing-library/react-native'
import { userStore } from '@/app/UserStore'
import { emitEvent, type EventPayloads } from '@/base/events'
import { CommentClickAction } from './CommentCell'
import { readComments } from './comments'
import type { CommentSource } from './commentSources'
import { useComments } from './useComments'

/** Forty comments; each page begins with the last one of the page before. */
const sourceOf = (subject: string, changes: Partial<CommentSource> = {}): CommentSource => ({
  subject,
  loadPage: async (page, size) => ({
    rows: readComments(Array.from({ length: size }, (_, i) => ({ postId: (page - 1) * (size - 1) + i }))),
  }),
  loadAnswers: async () => ({ rows: [] }),
  send: async () => {},
  like: async () => null,
  ...changes,
})

async function open(changes?: Partial<CommentSource>) {
  userStore.logIn()
  const { result, rerender } = await renderHook((subject: string) => useComments(sourceOf(subject, changes)), { initialProps: 'a' })
  await waitFor(() => expect(result.current.list.items).toHaveLength(10))
  const write = (text: string) => act(async () => result.current.composer?.draft.setText(text))
  const send = () => act(async () => void result.current.composer?.onSend(result.current.composer.draft.text, []))
  /** A deliberate press, long after the last one. */
  const toggle = () => {
    jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 1000)
    return act(async () => result.current.toggleWriting())
  }
  return { comments: result, turnTo: rerender, toggle, write, send }
}

afterEach(() => jest.restoreAllMocks())

test('a comment that slips onto the next page shows once', async () => {
  const { comments } = await open()
  await act(async () => comments.current.list.loadMore())
  await waitFor(() =>
    expect(comments.current.list.items.map(({ postId }) => Number(postId))).toEqual(Array.from({ length: 19 }, (_, i) => i)),
  )
})

test('a heart or star pressed on another screen changes no more than it tells of', async () => {
  const { comments } = await open()
  const hear = (reaction: Partial<EventPayloads['reactionChanges']>) =>
    act(async () => emitEvent('reactionChanges', { target: 'postComment', targetId: '1', ...reaction }))
  await hear({ isLike: 'y', likeCount: 3 })
  await hear({ isLike: 'y' })
  await hear({ target: 'issue', isLike: 'n', likeCount: 9 })
  await hear({ isCollect: 'y' })
  expect(comments.current.list.items[1]).toMatchObject({ likeStatus: 'y', likeCount: 3 })
})

test('what was typed waits until it is sent, under the thing that it was written for', async () => {
  const { comments, turnTo, toggle, write } = await open()
  await toggle()
  await write('这期看好兔')
  await toggle()
  expect(comments.current.composer).toBeNull()
  await turnTo('b')
  await toggle()
  expect(comments.current.composer?.draft.text).toBe('')
  await turnTo('a')
  expect(comments.current.composer).toBeNull()
  await toggle()
  expect(comments.current.composer?.draft.text).toBe('这期看好兔')
  await write('')
})

test('a comment goes once, to whom it was written for, and its answer leaves newer text alone', async () => {
  const answers: (() => void)[] = []
  const sent = jest.fn(() => new Promise<void>((resolve) => answers.push(resolve)))
  const { comments, toggle, write, send } = await open({ send: sent })
  const [first, second] = comments.current.list.items
  const reply = (to = first!) => act(async () => comments.current.cell.focusClick(to, CommentClickAction.replyAction))
  await reply()
  await write('同意')
  await send()
  await reply(second)
  await send()
  expect(sent.mock.calls).toEqual([['同意', [], first!.postId]])

  await write('还有')
  await act(async () => answers[0]!())
  expect(comments.current.composer?.draft.text).toBe('还有')
  await send()
  await act(async () => answers[1]!())
  expect(sent).toHaveBeenLastCalledWith('还有', [], second!.postId)
  expect(comments.current.composer).toBeNull()
  await toggle()
  expect(comments.current.composer?.draft.text).toBe('')
})
