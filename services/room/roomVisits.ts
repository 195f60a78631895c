import { SERVER_CODES } from '../../src/base/codes.ts'
import { endpoints, Refusal, type Call, type Environment, type Subsystem } from '../base/router.ts'
import { loginOf, requireHolder } from '../people/session.ts'
import { recallPast } from './roomPast.ts'
import { isMember, requireRoom, roomInfo, tellRoom } from './roomRecords.ts'

/** Whoever was removed stays out for so long. */
const BAN = 30 * 60_000
/** A phone in a tunnel needs some time to come back. */
const PATIENCE = 20_000

/** Puts a user into a room, and out of the one before. Voice rooms tell where their sound is. */
function join(call: Call) {
  const { db, body, clock, sockets, urls, voicePasses } = call
  const userId = requireHolder(call)
  const room = requireRoom(db, body.text('roomId'))
  const roomId = room.room_id
  if (db.get('SELECT 1 FROM room_removals WHERE room_id = ? AND user_id = ? AND at > ?', roomId, userId, clock.now() - BAN))
    throw new Refusal('10003', '您已被房主踢出，请等待 30 分钟后再尝试进入房间')
  recallPast(call, room)
  leaveRooms(call, userId, roomId)
  if (!isMember(db, roomId, userId)) tellRoom(call, roomId, { code: SERVER_CODES.USER_ENTER_ROOM, body: { userId } })
  db.run(
    `INSERT INTO room_members VALUES (?, ?, ?, 0) ON CONFLICT DO UPDATE SET lost_at = excluded.lost_at, is_away = 0`,
    roomId,
    userId,
    sockets.has(userId) ? 0 : clock.now(),
  )
  if (room.type !== 'VOICE') return undefined
  if (room.owner_id === userId) db.run('INSERT OR IGNORE INTO room_seats VALUES (?, ?, 1)', roomId, userId)
  const login = loginOf(db, String(call.headers.token))
  return { roomId, serverUrl: urls.voice.replace('http', 'ws'), apiSecret: voicePasses.issue(userId, roomId, login) }
}

export function leaveRoom(environment: Environment, roomId: string, userId: string, { quietly = false } = {}): void {
  environment.voicePasses.end(roomId, userId)
  const wasThere = isMember(environment.db, roomId, userId)
  environment.db.run('DELETE FROM room_members WHERE room_id = ? AND user_id = ?', roomId, userId)
  environment.db.run('DELETE FROM room_seats WHERE room_id = ? AND user_id = ?', roomId, userId)
  if (wasThere && !quietly) tellRoom(environment, roomId, { code: SERVER_CODES.USER_LEAVE_ROOM, body: { userId } })
}

/** All of them, or all but one. */
export function leaveRooms(environment: Environment, userId: string, but = ''): void {
  const query = 'SELECT room_id FROM room_members WHERE user_id = ? AND room_id <> ?'
  for (const { room_id } of environment.db.all<{ room_id: string }>(query, userId, but)) leaveRoom(environment, room_id, userId)
}

/** The connection names no room: whoever comes back is where he was. */
export function comeBack(environment: Environment, userId: string): void {
  const { db } = environment
  const away = db.all<{ room_id: string }>('SELECT room_id FROM room_members WHERE user_id = ? AND is_away = 1', userId)
  for (const { room_id } of away) tellRoom(environment, room_id, { code: SERVER_CODES.USER_ENTER_ROOM, body: { userId } })
  db.run('UPDATE room_members SET lost_at = 0, is_away = 0 WHERE user_id = ? AND lost_at IS NOT NULL', userId)
}

export const loseSight = ({ db, clock }: Environment, userId: string): void =>
  void db.run('UPDATE room_members SET lost_at = ? WHERE user_id = ? AND lost_at = 0', clock.now(), userId)

/** After a start nobody is connected yet. */
export const loseSightOfAll = ({ db, clock }: Environment): void =>
  void db.run('UPDATE room_members SET lost_at = ? WHERE lost_at = 0', clock.now())

/** Those who have not come back count as gone. */
export function missTheLost(environment: Environment): void {
  const { db, clock } = environment
  const lost = db.all<{ room_id: string; user_id: string }>(
    'SELECT room_id, user_id FROM room_members WHERE lost_at BETWEEN 1 AND ? AND is_away = 0',
    clock.now() - PATIENCE,
  )
  for (const { room_id, user_id: userId } of lost) {
    db.run('UPDATE room_members SET is_away = 1 WHERE room_id = ? AND user_id = ?', room_id, userId)
    tellRoom(environment, room_id, { code: SERVER_CODES.USER_LEAVE_ROOM, body: { userId } })
  }
}

/** Who is in which room. */
export const roomVisits: Subsystem = {
  name: 'roomVisits',

  room: endpoints({
    'POST /voice/room/join': join,
    'GET /voice/room/leave': (call) => leaveRoom(call, call.query.text('roomId'), requireHolder(call)),
    'GET /voice/room/query/info': ({ db, query }) => roomInfo(db, requireRoom(db, query.text('roomId'))),
  }),
}
