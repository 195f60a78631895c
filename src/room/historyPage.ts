import { isRecord } from '@/base/recordsOf'
import { textOf } from '@/base/texts'
import { ask, Refusal } from '@/net/ask'
import type { ChatMessage } from './ChatMessage'
import { adaptHistoryRowToMessage, isShownInChat } from './readMessage'

const PAGE_SIZE = 30

export type HistoryPage = {
  /** Oldest first. There may be none although older pages hold some: the service sends rows that no room shows. */
  messages: ChatMessage[]
  /** Where the next older page begins. */
  cursor: string
  isLast: boolean
}

/** The newest page, or the one before a message. */
export async function readHistoryPage(roomId: string, beforeMsgId = ''): Promise<HistoryPage> {
  const rows: unknown = (await ask('historyMessagesRequest', { roomId, ...(beforeMsgId && { beforeMsgId }) })) ?? []
  if (!Array.isArray(rows)) throw new Refusal('数据异常')
  const oldest: { msgId?: unknown } = isRecord(rows.at(-1)) ? rows.at(-1) : {}
  const cursor = textOf(oldest.msgId)
  return {
    messages: rows
      .map(adaptHistoryRowToMessage)
      .filter((message) => message !== null)
      .filter(isShownInChat)
      .reverse(),
    cursor,
    isLast: rows.length < PAGE_SIZE || !cursor || cursor === beforeMsgId,
  }
}
