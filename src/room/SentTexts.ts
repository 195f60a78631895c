import { userStore } from '@/app/UserStore'
import { now } from '@/platform/clock'
import type { ChatMessage } from './ChatMessage'
import { readContent } from './messageContent'
import type { RoomSocket } from './RoomSocket'

/** Older ones have been heard by everybody, or held back by the service. */
const LATELY_MS = 60_000

/** A text or photo that the viewer has sent. */
type Sent = {
  frame: string
  type: number
  msg: string
  at: number
  /** The newest row at that time. */
  after?: string
}

/** What the viewer has said lately. A dying connection takes it and loses it without a word. */
export class SentTexts {
  private readonly socket: RoomSocket
  private sent: Sent[] = []

  constructor(socket: RoomSocket) {
    this.socket = socket
  }

  add(text: Omit<Sent, 'at'>): void {
    this.sent = [...this.take(), { ...text, at: now() }]
  }

  /** Hands them over: who asks has to find out which were heard. */
  take(): readonly Sent[] {
    return this.sent.splice(0).filter(({ at }) => now() - at < LATELY_MS)
  }

  /** Says those again that have not come back among the messages. */
  repeatUnheard(sent: readonly Sent[], messages: readonly ChatMessage[]): void {
    const echoes = new Set<ChatMessage>()
    for (const { frame, type, msg, after } of sent) {
      const since = messages.slice(messages.findIndex((message) => message.rowKey === after) + 1)
      const text = readContent(type, msg)
      const echo = since.findLast(
        (message) => message.body.userId === userStore.userId && message.body.msg === text && !echoes.has(message),
      )
      if (echo) echoes.add(echo)
      else this.socket.sendMessage(frame)
    }
  }
}
