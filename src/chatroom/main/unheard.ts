import type { ChatMessage } from './ChatMessage'
import { readContent } from './messageContent'

/** A text or photo that the viewer has sent. */
export type Sent = {
  frame: string
  type: number
  msg: string
  at: number
  /** The newest row at that time. */
  after?: string
}

/** Those that have not come back among the messages: a dying connection takes them and loses them without a word. */
export function unheardOf(sent: readonly Sent[], messages: readonly ChatMessage[], ownId: string): Sent[] {
  const echoes = new Set<ChatMessage>()
  return sent.filter(({ type, msg, after }) => {
    const since = messages.slice(messages.findIndex((message) => message.rowKey === after) + 1)
    const text = readContent(type, msg)
    const echo = since.find((message) => message.body.userId === ownId && message.body.msg === text && !echoes.has(message))
    if (echo) echoes.add(echo)
    return !echo
  })
}
