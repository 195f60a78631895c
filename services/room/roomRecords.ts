import type { Database } from '../base/database.ts'
import type { RoomFrame } from '../base/roomSockets.ts'
import { Refusal, type Environment } from '../base/router.ts'

export type RoomType = 'VOICE' | 'CHAT'

export type Room = {
  room_id: string
  type: RoomType
  title: string
  note: string
  owner_id: string
  /** 0 in the rooms that are for all lotteries. */
  game_type: number
  series_code: string
  series_name: string
  /** The newspaper that a voice room talks about, and its picture. */
  issue_id: string
  background_img: string
  /** The owner's own background. */
  customized_img: string
  seat_state: number
  speak_state: number
  global_mute: number
  opened_at: number
  /** When the owner last had it put in front of the others; 0 for never. */
  heated_at: number
  /** 0 while it is open. */
  closed_at: number
  /** How many messages the made-up members had said when the services began. */
  past: number
}

export const roomTables = `
  CREATE TABLE rooms (
    room_id TEXT PRIMARY KEY, type TEXT, title TEXT, note TEXT, owner_id TEXT, game_type INTEGER DEFAULT 0,
    series_code TEXT DEFAULT '', series_name TEXT DEFAULT '', issue_id TEXT DEFAULT '', background_img TEXT DEFAULT '',
    customized_img TEXT DEFAULT '', seat_state INTEGER DEFAULT 1, speak_state INTEGER DEFAULT 1, global_mute INTEGER DEFAULT 0,
    opened_at INTEGER, heated_at INTEGER DEFAULT 0, closed_at INTEGER DEFAULT 0,
    past INTEGER DEFAULT 0);
  CREATE VIEW open_rooms AS SELECT *, rowid AS room_rank FROM rooms WHERE closed_at = 0;
  CREATE TABLE room_members (
    room_id TEXT, user_id TEXT, lost_at INTEGER, is_away INTEGER DEFAULT 0, PRIMARY KEY (room_id, user_id));
  CREATE INDEX rooms_of_member ON room_members (user_id);
  CREATE TABLE room_seats (room_id TEXT, user_id TEXT, open_speak INTEGER, PRIMARY KEY (room_id, user_id));
  CREATE TABLE room_removals (room_id TEXT, user_id TEXT, at INTEGER, PRIMARY KEY (room_id, user_id))`

export const findRoom = (db: Database, roomId: string): Room | undefined =>
  db.get<Room>('SELECT * FROM open_rooms WHERE room_id = ?', roomId)

export function requireRoom(db: Database, roomId: string): Room {
  const room = findRoom(db, roomId)
  if (!room) throw new Refusal('10002', '当前房间已关闭')
  return room
}

/** Higher than all before. */
export const roomNumber = (db: Database): string =>
  String((db.get<{ last: number | null }>('SELECT MAX(CAST(room_id AS INTEGER)) AS last FROM rooms')?.last ?? 7_000_000) + 1)

/** In the order in which they came. */
export const membersOf = (db: Database, roomId: string): string[] =>
  db
    .all<{ user_id: string }>('SELECT user_id FROM room_members WHERE room_id = ? AND is_away = 0 ORDER BY rowid', roomId)
    .map((member) => member.user_id)

export const isMember = (db: Database, roomId: string, userId: string): boolean =>
  db.get('SELECT 1 FROM room_members WHERE room_id = ? AND user_id = ? AND is_away = 0', roomId, userId) !== undefined

export const tellRoom = ({ db, sockets }: Environment, roomId: string, frame: RoomFrame): void => sockets.tell(membersOf(db, roomId), frame)

/** Taken seats of those who are there, the owner's first. Who is away keeps his. */
export const seatsOf = (db: Database, { room_id, owner_id }: Room) =>
  db.all<{ userId: string; openSpeak: number }>(
    `SELECT user_id AS userId, open_speak AS openSpeak FROM room_seats JOIN room_members USING (room_id, user_id)
     WHERE room_id = ? AND is_away = 0 ORDER BY user_id <> ?, room_seats.rowid`,
    room_id,
    owner_id,
  )

export function listedRoom(db: Database, room: Room) {
  const onlineUserList = membersOf(db, room.room_id)
  return {
    roomId: room.room_id,
    id: room.room_id,
    type: room.type,
    title: room.title,
    note: room.note,
    gameSerialNo: room.series_code,
    userId: room.owner_id,
    userNum: onlineUserList.length,
    onlineUserList,
  }
}

export const roomInfo = (db: Database, room: Room) => ({
  ...listedRoom(db, room),
  gameType: room.game_type,
  seriesName: room.series_name,
  issueId: room.issue_id,
  backgroundImg: room.background_img,
  customizedImg: room.customized_img,
  seatState: room.seat_state,
  speakState: room.speak_state,
  globalMute: room.global_mute === 1,
  upUserList: seatsOf(db, room),
})
