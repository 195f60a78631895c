import { userStore } from '@/app/UserStore'
import { recordsOf } from '@/base/recordsOf'
import { ask, Refusal } from '@/net/ask'
import { loadGuestReads, markReadByGuest } from './guestReads'
import type { SystemMessage } from './SystemMessage'

/** Marks what a guest has read here; for users, the service knows. */
async function withReads(messages: unknown): Promise<SystemMessage[]> {
  const rows = recordsOf<SystemMessage>(messages)
  if (userStore.isLogin) return rows
  const reads = await loadGuestReads()
  return rows.map((message) => (reads.has(message.msgId) ? { ...message, isRead: true } : message))
}

export async function requestMessages(question: { page: number; size: number; type?: string; userId?: string }) {
  const data = await ask('messageListRequest', question)
  if (!Array.isArray(data?.list)) throw new Refusal('数据异常')
  return { rows: await withReads(data.list), delivered: data.list.length, total: data.total }
}

export async function markAsRead(ids: readonly string[], type: string): Promise<void> {
  if (userStore.isLogin) await ask('messageMarkAsReadRequest', { ids, type, userId: userStore.userId })
  else await markReadByGuest(ids)
}
