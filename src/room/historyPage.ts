import { isRecord } from '@/base/recordsOf'
import { textOf } from '@/base/texts'
import { ask, Refusal } from '@/net/ask'
import type { ChatMessage } from './ChatMessage'
import { adaptHistoryRowToMessage, isShownInChat } from './readMessage'

const PAGE_SIZE = 30
/** Whoever was away for longer gets the newest messages alone. */
const MOST_PAGES_MISSED = 10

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

/** Reads back from the newest message to a page that `meets` what is known. The oldest page comes first. */
export async function readMissedPages(roomId: string, meets: (page: HistoryPage) => boolean): Promise<HistoryPage[]> {
  let page = await readHistoryPage(roomId)
  const pages = [page]
  while (!page.isLast && !meets(page) && pages.length < MOST_PAGES_MISSED) {
    page = await readHistoryPage(roomId, page.cursor)
    pages.unshift(page)
  }
  return pages
}
