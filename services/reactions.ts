import type { RelationFlag } from '@/app/base/records'
import type { Database } from './database.ts'
import { endpoints, Refusal, type Call, type Subsystem } from './router.ts'
import { requireUser } from './session.ts'
import { findUser } from './users.ts'

/** What is liked: "t" newspaper issue, "s" series, "g" graphic solution, "p" post, "c" and "u" comments. */
export const countLikes = (db: Database, flag: string, targetId: string): number =>
  db.get<{ count: number }>('SELECT COUNT(*) AS count FROM likes WHERE flag = ? AND target_id = ?', flag, targetId)?.count ?? 0

export const countFavourites = (db: Database, flag: string, targetId: string): number =>
  db.get<{ count: number }>('SELECT COUNT(*) AS count FROM favourites WHERE flag = ? AND target_id = ?', flag, targetId)?.count ?? 0

export const hasLiked = (db: Database, userId: string, flag: string, targetId: string): boolean =>
  db.get('SELECT 1 FROM likes WHERE user_id = ? AND flag = ? AND target_id = ?', userId, flag, targetId) !== undefined

export const hasFavourited = (db: Database, userId: string, flag: string, targetId: string): boolean =>
  db.get('SELECT 1 FROM favourites WHERE user_id = ? AND flag = ? AND target_id = ?', userId, flag, targetId) !== undefined

const follows = (db: Database, userId: string, targetId: string): boolean =>
  db.get('SELECT 1 FROM follows WHERE user_id = ? AND target_id = ?', userId, targetId) !== undefined

export function relationFlag(db: Database, userId: string, targetId: string): RelationFlag {
  if (!follows(db, userId, targetId)) return '0'
  return follows(db, targetId, userId) ? '2' : '1'
}

function toggle(call: Call, table: 'likes' | 'favourites', flag: string): void {
  const { db, body, clock } = call
  const { user_id: userId } = requireUser(call)
  const targetId = body.text('targetId')
  if (!flag || !targetId) throw new Refusal('400', '参数错误')
  const removed = db.run(`DELETE FROM ${table} WHERE user_id = ? AND flag = ? AND target_id = ?`, userId, flag, targetId)
  if (!removed) db.run(`INSERT INTO ${table} VALUES (?, ?, ?, ?, ?)`, userId, flag, targetId, body.text('targetRef'), clock.now())
}

/** What users do to things and to each other: likes, favourites, follows and views. */
export const reactions: Subsystem = {
  name: 'reactions',
  tables: `
    CREATE TABLE likes (user_id TEXT, flag TEXT, target_id TEXT, target_ref TEXT, at INTEGER, PRIMARY KEY (flag, target_id, user_id));
    CREATE TABLE favourites (user_id TEXT, flag TEXT, target_id TEXT, target_ref TEXT, at INTEGER, PRIMARY KEY (flag, target_id, user_id));
    CREATE TABLE follows (user_id TEXT, target_id TEXT, at INTEGER, PRIMARY KEY (user_id, target_id));
    CREATE INDEX followers ON follows (target_id);
    CREATE TABLE views (user_id TEXT, type TEXT, target_id TEXT, target_ref TEXT, at INTEGER, PRIMARY KEY (user_id, type, target_id))`,

  business: endpoints({
    'POST /biz/like/toggle': (call) => toggle(call, 'likes', call.body.text('likeFlag')),
    'POST /biz/favorite/toggle': (call) => toggle(call, 'favourites', call.body.text('favoriteFlag')),

    'POST /biz/relationship/add': (call) => {
      const { user_id: userId } = requireUser(call)
      const targetId = call.body.text('toUserId')
      if (targetId === userId) throw new Refusal('10050', '不能关注自己')
      if (!findUser(call.db, targetId)) throw new Refusal('10001', '用户不存在')
      call.db.run('INSERT OR IGNORE INTO follows VALUES (?, ?, ?)', userId, targetId, call.clock.now())
    },

    'POST /biz/relationship/del': (call) => {
      call.db.run('DELETE FROM follows WHERE user_id = ? AND target_id = ?', requireUser(call).user_id, call.body.text('toUserId'))
    },

    'POST /biz/relationship/batch-get': (call) => {
      const { user_id: userId } = requireUser(call)
      return call.body.list('targetUserIdList').map((targetUserId) => ({
        targetUserId,
        relationFlag: relationFlag(call.db, userId, String(targetUserId)),
      }))
    },

    'POST /biz/viewhistory/add': (call) => {
      const { body, clock } = call
      call.db.run(
        'INSERT OR REPLACE INTO views VALUES (?, ?, ?, ?, ?)',
        requireUser(call).user_id,
        body.text('viewType'),
        body.text('targetId'),
        body.text('targetRef'),
        clock.now(),
      )
    },
  }),
}
