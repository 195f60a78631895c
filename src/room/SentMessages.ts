import { userStore } from '@/app/UserStore'
import { MESSAGE_TYPES } from '@/base/codes'
import { now } from '@/platform/clock'
import type { ChatCreationPayload, ChatLotteryPayload, ChatMessage, ChatPayload, ChatPicturePayload } from './ChatMessage'
import { readContent } from './messageContent'
import type { RoomSocket } from './RoomSocket'

/** What was said longer before the connection broke has been heard by everybody, or held back by the service. */
const LATELY_MS = 60_000

/** A message of the viewer's. */
type Sent = {
  frame: string
  type: number
  msg: string
  at: number
  /** The newest row at that time. */
  after?: string
}

/** What a message says, for comparing. Of a share that is its ids alone: the service writes all else anew. */
function gistOf(type: number, content: ChatPayload = ''): string {
  switch (type) {
    case MESSAGE_TYPES.PICTURE:
      return String((content as ChatPicturePayload).issueId)
    case MESSAGE_TYPES.CREATION:
      return String((content as ChatCreationPayload).postId)
    case MESSAGE_TYPES.LOTTERY: {
      const { issue, openNo } = content as ChatLotteryPayload
      return [issue, openNo].join()
    }
    default:
      return String(content)
  }
}

/** What the viewer has said lately. A dying connection takes it and loses it without a word. */
export class SentMessages {
  private readonly socket: RoomSocket
  private sent: Sent[] = []

  constructor(socket: RoomSocket) {
    this.socket = socket
  }

  add(message: Omit<Sent, 'at'>): void {
    const at = now()
    this.sent = [...this.sent.filter((former) => at - former.at < LATELY_MS), { ...message, at }]
  }

  /** Hands them over: who asks has to find out which were heard. */
  take(): readonly Sent[] {
    return this.sent.splice(0).filter(({ at }) => this.socket.lostAt - at < LATELY_MS)
  }

  /** Says those again that have not come back among the messages. */
  repeatUnheard(sent: readonly Sent[], messages: readonly ChatMessage[]): void {
    const echoes = new Set<ChatMessage>()
    for (const { frame, type, msg, after } of sent) {
      const place = messages.findIndex((message) => message.rowKey === after)
      // After a gap too long to be filled, nobody can tell.
      if (after && place < 0) continue
      const gist = gistOf(type, readContent(type, msg))
      const isEcho = ({ body }: ChatMessage) => body.userId === userStore.userId && body.type === type && gistOf(type, body.msg) === gist
      // The first one, or a later message that says the same would find none.
      const echo = messages.find((message, index) => index > place && isEcho(message) && !echoes.has(message))
      if (echo) {
        echoes.add(echo)
        continue
      }
      this.socket.sendMessage(frame)
      // This connection may die as well.
      this.add({ frame, type, msg, after: messages.at(-1)?.rowKey })
    }
  }
}
