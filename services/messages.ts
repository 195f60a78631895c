import type { Database } from './database.ts'
import { nextId } from './comments.ts'
import { endpoints, type Call, type Subsystem } from './router.ts'
import { requireUser, userOf } from './session.ts'

type Message = {
  msg_id: string
  user_id: string
  /** "s" and "z" are notices, "t" an invitation into a room. */
  type: string
  title: string
  content: string
  /** Of an invitation. */
  room_type: string
  room_id: string
  sent_at: number
  is_read: number
}

export function sendMessage(db: Database, message: Omit<Message, 'msg_id' | 'is_read'>): void {
  db.insert('messages', { msg_id: nextId(db, 'messages', '190'), is_read: 0, ...message })
}

function list(call: Call) {
  const { db, body } = call
  const { limit, offset } = body.page
  const types = body.text('type').split(',').filter(Boolean)
  const found = db.all<Message>(
    `SELECT * FROM messages WHERE user_id = ? AND ${types.length ? `type IN (${types.map(() => '?').join()})` : 'TRUE'}
     ORDER BY msg_id DESC LIMIT ? OFFSET ?`,
    userOf(call)?.user_id ?? '',
    ...types,
    limit,
    offset,
  )
  return {
    list: found.map(({ msg_id, type, title, content, room_type, room_id, sent_at, is_read }) => ({
      msgId: msg_id,
      type,
      title,
      content,
      msgTime: sent_at,
      isRead: is_read === 1,
      ...(room_id && { msgObj: { type: room_type, roomId: room_id } }),
    })),
  }
}

/** What the service writes to single users. */
export const messages: Subsystem = {
  name: 'messages',
  tables: `
    CREATE TABLE messages (
      msg_id TEXT PRIMARY KEY, user_id TEXT, type TEXT, title TEXT, content TEXT, room_type TEXT, room_id TEXT, sent_at INTEGER, is_read INTEGER);
    CREATE INDEX messages_of_user ON messages (user_id, msg_id DESC)`,

  business: endpoints({
    'POST /biz/message/list': list,
    'POST /biz/message/markAsRead': (call) => {
      const { user_id } = requireUser(call)
      for (const id of call.body.list('ids'))
        call.db.run('UPDATE messages SET is_read = 1 WHERE msg_id = ? AND user_id = ?', String(id), user_id)
    },
  }),
}
