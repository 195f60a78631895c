import { userStore } from '@/app/UserStore'
import { DVToast } from '@/components/widget/DVToast'
import { serveRequests, type SentRequest } from '@/net/fakeServer'
import { FakeSocket } from './fakeSocket'
import { RoomSocket } from './RoomSocket'

type Row = { msgId: string; userId: string; type: number | string; msg: string; createTime?: number }
type RoomRecord = {
  userId: string
  onlineUserList: string[]
  upUserList: { userId: string; openSpeak: number }[]
  [field: string]: unknown
}

export const wait = (ms = 0): Promise<void> => jest.advanceTimersByTimeAsync(ms)

export const ok = (data: unknown = {}) => ({ success: true, data })
export const refused = (errCode: string, errMessage = 'no') => ({ success: false, errCode, errMessage })
/** A response that never arrives. */
export const pending = new Promise<never>(() => {})

const PAGE_SIZE = 30

/**
 * For tests of a whole room: plays its server, and logs in the user "me". Create one before each test, and change its
 * fields to change the room. Timers only run while the test calls `wait`.
 */
export class FakeRoomServer {
  /** The room's data, as the server returns it. */
  record: RoomRecord = {
    roomId: 'r',
    userId: 'owner',
    title: 'Room',
    onlineUserList: ['owner', 'me'],
    upUserList: [{ userId: 'owner', openSpeak: 1 }],
  }
  /** All messages of the room, oldest first. */
  messages: Row[] = []
  /** Replaces responses. Each key is the end of a path, such as "join" or "close/speak". */
  responses: Record<string, unknown> = {}
  readonly calls: SentRequest[]
  readonly socket: RoomSocket

  constructor() {
    jest.useFakeTimers()
    jest.clearAllMocks()
    jest.spyOn(DVToast, 'toast').mockImplementation(() => {})
    jest.spyOn(console, 'info').mockImplementation(() => {})
    jest.spyOn(console, 'warn').mockImplementation(() => {})
    FakeSocket.install()
    userStore.logIn()
    userStore.setUserId('me')
    userStore.setUserInfo({ userId: 'me', nickname: 'Me' })
    this.calls = serveRequests((call) => this.respond(call))
    this.socket = new RoomSocket()
  }

  /** Enters the room, and waits until it has loaded. */
  async letIn(room: { focus(): void }): Promise<void> {
    room.focus()
    await wait(10)
    FakeSocket.last()?.begin()
    await wait(1000)
  }

  /** The addresses that contain `path`, of all requests so far. Those of room requests begin after "/voice/room". */
  sentTo(path: string): string[] {
    const urls = this.calls.map(({ url }) => new URL(url))
    return urls.map(({ pathname, search }) => pathname.replace(/^.*\/voice\/room/, '') + search).filter((address) => address.includes(path))
  }

  /** Contents of the messages that the user has sent on the current connection. */
  get received(): string[] {
    const frames = FakeSocket.last().sent.map((frame) => JSON.parse(frame))
    return frames.filter(({ code }) => code === 1002).map(({ msg }) => msg)
  }

  private respond({ url, body }: SentRequest): unknown {
    const { pathname } = new URL(url)
    const replaced = Object.keys(this.responses).find((path) => pathname.endsWith(`/${path}`))
    if (replaced) return this.responses[replaced]
    if (pathname.endsWith('/info')) return ok(structuredClone(this.record))
    if (pathname.endsWith('/messages')) return ok(this.pageBefore(JSON.parse(body!).beforeMsgId))
    if (pathname.endsWith('/batchList'))
      return ok(JSON.parse(body!).map((userId: string) => ({ userId, nickname: `name ${userId}`, avatar: 'a' })))
    return ok()
  }

  /** The newest message comes first. */
  private pageBefore(msgId?: string): Row[] {
    const end = msgId ? this.messages.findIndex((row) => row.msgId === msgId) : this.messages.length
    return this.messages.slice(Math.max(0, end - PAGE_SIZE), end).reverse()
  }
}
