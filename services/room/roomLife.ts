import { MESSAGE_TYPES, SERVER_CODES } from '../../src/base/codes.ts'
import type { Database } from '../base/database.ts'
import { endpoints, type Environment, type Subsystem } from '../base/router.ts'
import { GUEST } from '../people/session.ts'
import { ANIMAL } from '../people/users.ts'
import { sayInRoom, type RoomMessage } from './roomMessages.ts'
import { membersOf, seatsOf, tellRoom, type Room } from './roomRecords.ts'
import { MOST_SEATS, sitDown, standUp } from './roomSeats.ts'
import { RoomTalk } from './roomTalk.ts'
import { stickerTexts } from './roomTalkTexts.ts'
import { leaveRoom, loseSightOfAll, missTheLost } from './roomVisits.ts'
import { sticker } from './sticker.ts'

const FEWEST = 4
const MOST = 40
const MOST_SPEAKERS = 2

/** Made-up members were never connected, so nobody can lose them. */
const playedMembers = (db: Database, roomId: string): string[] =>
  db
    .all<{ user_id: string }>('SELECT user_id FROM room_members WHERE room_id = ? AND lost_at IS NULL ORDER BY rowid', roomId)
    .map(({ user_id }) => user_id)

/** Friends who were invited come first. Others stay away from a voice room where somebody looks like them. */
const findVisitor = (db: Database, { room_id, type }: Room) =>
  db.get<{ user_id: string; invited: number }>(
    `SELECT user_id, user_id IN (SELECT user_id FROM messages WHERE room_id = ?1) AS invited FROM users
     WHERE password = '' AND user_id NOT IN (
       SELECT user_id FROM room_members WHERE room_id = ?1 UNION SELECT user_id FROM room_removals WHERE room_id = ?1)
       AND (invited OR ?2 = 'CHAT' OR ${ANIMAL} NOT IN (SELECT ${ANIMAL} FROM room_members JOIN users USING (user_id) WHERE room_id = ?1))
     ORDER BY invited DESC, RANDOM() LIMIT 1`,
    room_id,
    type,
  )

/** Somebody comes in, or one of those who came last goes. */
function comeOrGo(environment: Environment, room: Room, played: string[]): void {
  const { db } = environment
  const { room_id, owner_id } = room
  const visitor = findVisitor(db, room)
  const leaver = played.at(-1)
  if (!visitor?.invited && leaver && leaver !== owner_id && played.length > FEWEST && (played.length > MOST || Math.random() < 0.5)) {
    leaveRoom(environment, room_id, leaver)
    return
  }
  if (!visitor) return
  tellRoom(environment, room_id, { code: SERVER_CODES.USER_ENTER_ROOM, body: { userId: visitor.user_id } })
  db.run('INSERT INTO room_members VALUES (?, ?, NULL, 0)', room_id, visitor.user_id)
}

/** Two of them speak beside the owner, as long as a seat stays free for somebody real. */
function sitOrStand(environment: Environment, room: Room, played: string[]): void {
  const seated = seatsOf(environment.db, room).map(({ userId }) => userId)
  const speakers = seated.filter((userId) => played.includes(userId) && userId !== room.owner_id)
  const next = played.find((userId) => !seated.includes(userId) && !userId.startsWith(GUEST))
  if (speakers[0] && (seated.length === MOST_SEATS || Math.random() < 0.05)) standUp(environment, room, speakers[0])
  else if (next && room.speak_state && speakers.length < MOST_SPEAKERS && seated.length < MOST_SEATS - 1) sitDown(environment, room, next)
}

function talkOn(environment: Environment, room: Room, talk: RoomTalk): void {
  const { db, clock } = environment
  const played = playedMembers(db, room.room_id)
  if (played.length < FEWEST || Math.random() < 0.04) return comeOrGo(environment, room, played)
  if (room.type === 'VOICE') sitOrStand(environment, room, played)
  if (room.global_mute) return
  const before = db.all<RoomMessage>('SELECT * FROM room_messages WHERE room_id = ? ORDER BY msg_id DESC LIMIT 60', room.room_id).reverse()
  const last = before.at(-1)
  const listeners = membersOf(db, room.room_id).filter((userId) => !played.includes(userId))
  // Guests only listen.
  const speakers = played.filter((userId) => !userId.startsWith(GUEST))
  const isToListener = last && listeners.includes(last.user_id)
  const said = isToListener ? talk.reply(speakers, last, clock.now()) : talk.next(speakers, before, clock.now(), listeners)
  // Voice rooms show nothing but texts.
  if (room.type === 'CHAT' || said.type === MESSAGE_TYPES.TEXT) sayInRoom(environment, room, said)
}

/** Keeps the rooms going. `talkEvery` is the usual time between two messages while somebody listens; 0 keeps the made-up members silent. */
export function startRoomLife(environment: Environment, talkEvery: number): () => void {
  const talks = new Map<string, RoomTalk>()
  loseSightOfAll(environment)
  const lookout = setInterval(() => missTheLost(environment), 1_000)
  let pause: NodeJS.Timeout | undefined

  const talkInRooms = () => {
    const rooms = environment.db.all<Room>('SELECT * FROM open_rooms WHERE room_id IN (SELECT room_id FROM room_members WHERE lost_at = 0)')
    for (const room of rooms) {
      const talk = talks.get(room.room_id) ?? new RoomTalk(environment, room, String(environment.clock.now()))
      talks.set(room.room_id, talk)
      talkOn(environment, room, talk)
    }
    pause = setTimeout(talkInRooms, talkEvery * (0.5 + Math.random()))
  }
  if (talkEvery) pause = setTimeout(talkInRooms, talkEvery)

  return () => {
    clearInterval(lookout)
    clearTimeout(pause)
  }
}

/** What made-up members send each other. */
export const roomLife: Subsystem = {
  name: 'roomLife',

  pictures: endpoints({
    'GET /stickers/:number.png': ({ params }) => {
      const text = stickerTexts[Number(params.number)]
      return text && sticker(Number(params.number), text)
    },
  }),
}
