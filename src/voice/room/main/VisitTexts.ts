import { MESSAGE_TYPES, SERVER_CODES } from '@/base/codes'
import { latest } from '@/base/latest'
import { orElse } from '@/net/diagnostics'
import type { ChatMessage } from '@/room/ChatMessage'
import { readMissedPages } from '@/room/historyPage'
import { MessageList } from '@/room/MessageList'
import type { RoomSocket } from '@/room/RoomSocket'
import { SentMessages } from '@/room/SentMessages'
import type { UserCards } from '@/room/UserCards'

const MOST_MESSAGES = 500
const FIRST_PAUSE_MS = 5000

/** Who came, and what was written. */
const isShown = ({ code, body }: ChatMessage): boolean =>
  code === SERVER_CODES.USER_ENTER_ROOM || (code === SERVER_CODES.USER_MESSAGE && body.type === MESSAGE_TYPES.TEXT)

/** The texts of one visit to a voice room. The history gives those that a broken line has kept back, and none from before the visit. */
export class VisitTexts {
  readonly list = new MessageList(MOST_MESSAGES)
  readonly sent: SentMessages
  private readonly roomId: string
  private readonly cards: UserCards
  /** The newest message when the viewer came, once that is known. */
  private before: { rowKey?: string } | undefined
  private readonly visits = latest()
  private isCurrent = this.visits.next()

  constructor(roomId: string, socket: RoomSocket, cards: UserCards) {
    this.roomId = roomId
    this.cards = cards
    this.sent = new SentMessages(socket)
  }

  add(message: ChatMessage): void {
    this.list.add(...this.choose([message]))
  }

  /** At entry, and each time the room can be heard again. */
  catchUp(): Promise<void> {
    return this.fill(this.isCurrent, this.list.messages, this.sent.take())
  }

  /** The visit is over. The next one begins with what is said from then on. */
  end(): void {
    this.isCurrent = this.visits.next()
    this.before = undefined
    this.sent.take()
  }

  private async fill(
    isCurrent: () => boolean,
    heard: readonly ChatMessage[],
    sent: ReturnType<SentMessages['take']>,
    pause = FIRST_PAUSE_MS,
  ): Promise<void> {
    const isHeard = ({ rowKey }: ChatMessage) => rowKey === this.before?.rowKey || heard.some((message) => message.rowKey === rowKey)
    const pages = await orElse('History of a room', null, () =>
      readMissedPages(this.roomId, ({ messages }) => (this.before ? messages.some(isHeard) : messages.length > 0)),
    )
    if (!isCurrent()) return
    if (!pages) return void setTimeout(() => void this.fill(isCurrent, heard, sent, 2 * pause), pause)
    const messages = pages.flatMap((page) => page.messages)
    this.before ??= { rowKey: messages.at(-1)?.rowKey }
    const missed = messages.slice(messages.findLastIndex(isHeard) + 1)
    const place = this.list.messages.findIndex((message) => message === heard.at(-1)) + 1
    this.list.merge(this.choose(missed), place)
    this.sent.repeatUnheard(sent, this.list.messages)
  }

  private choose(messages: readonly ChatMessage[]): ChatMessage[] {
    const shown = messages.filter(isShown)
    this.cards.want(shown.map(({ body }) => body.userId ?? ''))
    return shown
  }
}
