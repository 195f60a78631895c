import { autorun } from 'mobx'
import { closeScreen, isOpen, replaceScreen } from '@/app/navigation'
import { userStore } from '@/app/UserStore'
import { FakeSocket } from '@/chatroom/fakeSocket'
import { RoomSocket } from '@/chatroom/RoomSocket'
import { DVToast } from '@/components/widget/DVToast'
import { serveCalls, type SentCall } from '@/net/fakeServer'
import { ChatRoom } from './ChatRoom'

jest.mock('@/app/navigation')

const { last } = FakeSocket
const wait = (ms = 0) => jest.advanceTimersByTimeAsync(ms)

type Row = { msgId: string; userId: string; type: number; msg: string; createTime: number }
const row = (id: number, changes: Partial<Row> = {}): Row => ({
  msgId: String(id),
  userId: `u${id % 3}`,
  type: 0,
  msg: `text ${id}`,
  createTime: Date.UTC(2025, 2, 9, 4) + id,
  ...changes,
})
const frame = ({ msgId, createTime, ...body }: Row) => ({ code: 3011, msgId, createTime, body })

/** What the room service knows, and what it answers by the last part of the path where the test says so. */
let said: Row[]
let answers: Record<string, unknown>
let calls: SentCall[]
let record: Record<string, unknown>
let room: ChatRoom
let socket: RoomSocket

const ok = (data: unknown) => ({ success: true, data })
const refused = (errCode: string, errMessage = 'no') => ({ success: false, errCode, errMessage })

function serve({ url, body }: SentCall): unknown {
  const path = new URL(url).pathname.split('/').at(-1)!
  if (path in answers) return answers[path]
  if (path === 'info') return ok(record)
  if (path === 'batchList') return ok(JSON.parse(body!).map((userId: string) => ({ userId, nickname: `name ${userId}`, avatar: 'a' })))
  if (path !== 'messages') return ok({})
  const { beforeMsgId } = JSON.parse(body!)
  const end = beforeMsgId ? said.findIndex(({ msgId }) => msgId === beforeMsgId) : said.length
  return ok(said.slice(Math.max(0, end - 30), end).reverse())
}

const sentTo = (path: string) => calls.filter(({ url }) => new URL(url).pathname.endsWith(`/${path}`)).length
const shown = () => room.items.flatMap((item) => (item.type === 'message' ? [item.data.msgId ?? item.data.body.nickname] : []))
const numbers = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, place) => String(from + place))

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  jest.spyOn(DVToast, 'toast').mockImplementation(() => {})
  jest.spyOn(console, 'info').mockImplementation(() => {})
  jest.mocked(isOpen).mockReturnValue(false)
  FakeSocket.install()
  userStore.logIn()
  userStore.setUserId('me')
  userStore.setUserInfo({ userId: 'me', nickname: 'Me' })
  said = numbers(1, 70).map((id) => row(Number(id)))
  record = { roomId: 'r', userId: 'owner', title: 'Room', onlineUserList: ['owner', 'me'], globalMute: false }
  answers = {}
  calls = serveCalls(serve)
  socket = new RoomSocket()
  room = new ChatRoom({ roomId: 'r', screenKey: 'key', socket })
})
afterEach(() => room.destroy())

async function enter() {
  room.focus()
  await wait(10)
  last()?.begin()
  await wait(1000)
}

test('enters, reads back page by page to the beginning, and knows who wrote', async () => {
  await enter()
  expect(room.state).toBe('inRoom')
  expect(shown()).toEqual(numbers(41, 70))
  expect(room.firstPages).toBe(1)
  expect(room.owner?.nickname).toBe('name owner')
  const first = room.items.find((item) => item.type === 'message')!
  expect(room.cardOf(first.data)?.nickname).toBe('name u2')

  room.loadOlder()
  room.loadOlder()
  await wait(1000)
  expect(shown()).toEqual(numbers(11, 70))
  expect(room.items).toContain(first)
  room.loadOlder()
  await wait(1000)
  expect(shown()).toEqual(numbers(1, 70))
  expect(room.hasMore).toBe(false)
})

test('live messages stand in the order of arrival and once, drawn together in a busy moment', async () => {
  await enter()
  const seen: number[] = []
  const stop = autorun(() => seen.push(room.items.length))
  last().say(frame(row(70)))
  for (let id = 71; id <= 90; id++) last().say(frame(row(id, { userId: id === 71 ? 'stranger' : 'u1' })))
  last().say(frame(row(80)))
  await wait(1000)
  stop()
  expect(shown()).toEqual(numbers(41, 90))
  expect(seen.length).toBeLessThanOrEqual(3)
})

test('many who enter within a moment cost one reading of the room and one look-up', async () => {
  await enter()
  const before = [sentTo('info'), sentTo('batchList')]
  const newcomers = numbers(1, 20).map((id) => `new${id}`)
  record.onlineUserList = ['owner', 'me', ...newcomers]
  newcomers.forEach((userId) => last().say({ code: 3000, body: { userId } }))
  await wait(2000)
  expect([sentTo('info'), sentTo('batchList')]).toEqual(before.map((count) => count + 1))
  expect(room.members).toHaveLength(22)
})

test.each([
  ['a short one', 5, numbers(41, 78)],
  ['one over several pages', 65, numbers(41, 138)],
  ['one too long to be filled', 400, numbers(174, 473)],
])('what was said during a gap comes in by order: %s', async (_name, missed, expected) => {
  await enter()
  last().say(frame(row(71)))
  last().close()
  said = numbers(1, 71 + missed).map((id) => row(Number(id)))
  await wait(5000)
  last().begin()
  // These arrive before the page that fills the gap.
  said.push(row(72 + missed), row(73 + missed))
  last().say(frame(row(72 + missed)))
  last().say(frame(row(73 + missed)))
  await wait(20_000)
  expect(shown()).toEqual(expected)
})
