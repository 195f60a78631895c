import type { Database } from './database.ts'
import { dice } from './dice.ts'
import { lotteries } from './lotteries.ts'
import { endpoints, Refusal, type Environment, type Subsystem } from './router.ts'
import { DEMO_ACCOUNT } from './users.ts'

type RoomType = 'VOICE' | 'CHAT'

type Room = {
  room_id: string
  type: RoomType
  title: string
  note: string
  owner_id: string
  /** 0 in the rooms that are for all lotteries. */
  game_type: number
  series_code: string
  opened_at: number
}

const voiceTitles = [
  '开奖前最后一聊',
  '跑狗图现场讲解',
  '今晚特码听我说',
  '生肖走势夜话',
  '挂牌解密直播间',
  '老彩民茶馆',
  '波色专场',
  '红蓝绿聊不停',
  '尾数研究所',
]
const chatTitles = [
  '彩民大家庭',
  '开奖同步播报',
  '图纸交流群',
  '新手问答',
  '平特一肖讨论',
  '心水分享',
  '走势图研究',
  '周末闲聊',
  '香江老友记',
  '濠江夜话',
  '解图互助',
  '号码大数据',
]
const notes = [
  '每晚九点准时开聊，欢迎上麦',
  '只聊图纸，不发广告',
  '理性参考，开心第一',
  '新人进来先打个招呼吧',
  '本期重点：生肖与波色',
  '开奖前半小时集中讲解',
]

/** Nobody keeps two rooms. */
function seed({ db, clock }: Environment): void {
  const { pick, whole, sample } = dice('rooms')
  const users = db.all<{ user_id: string }>(
    'SELECT user_id FROM users WHERE user_id <> ? ORDER BY talent DESC, fans DESC',
    DEMO_ACCOUNT.userId,
  )
  const owners = sample(users.slice(0, 60), 60)
  const guests = users.slice(60)

  const open = (type: RoomType, title: string, gameType: number, seriesCode: string) => {
    const owner = owners.shift()?.user_id
    if (!owner) return
    const roomId = String(7_000_000 + whole(1, 900_000))
    db.run('INSERT INTO rooms VALUES (?, ?, ?, ?, ?, ?, ?, ?)', roomId, type, title, pick(notes), owner, gameType, seriesCode, clock.now())
    const members = sample(guests, whole(0, 9)).map((user) => user.user_id)
    for (const member of [owner, ...members]) db.run('INSERT INTO room_members VALUES (?, ?)', roomId, member)
  }

  for (const { code, type } of lotteries) {
    for (const title of sample(voiceTitles, code === 'a6' ? 7 : 3))
      open('VOICE', title, type, `${code}-${pick(['pg', 'gp', 'xj', 'sx', 'bs'])}`)
  }
  for (const title of chatTitles) open('CHAT', title, 0, '')
  db.run('INSERT INTO room_hosts VALUES (?)', DEMO_ACCOUNT.userId)
}

const membersOf = (db: Database, roomId: string): string[] =>
  db.all<{ user_id: string }>('SELECT user_id FROM room_members WHERE room_id = ? ORDER BY rowid', roomId).map((member) => member.user_id)

function listedRoom(db: Database, room: Room) {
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

/** Voice and chat rooms, and who may open one. */
export const rooms: Subsystem = {
  name: 'rooms',
  tables: `
    CREATE TABLE rooms (
      room_id TEXT PRIMARY KEY, type TEXT, title TEXT, note TEXT, owner_id TEXT, game_type INTEGER, series_code TEXT, opened_at INTEGER);
    CREATE TABLE room_members (room_id TEXT, user_id TEXT, PRIMARY KEY (room_id, user_id));
    CREATE TABLE room_hosts (user_id TEXT PRIMARY KEY)`,
  seed,

  room: endpoints({
    'POST /voice/room/list': ({ db, body }) => {
      const { limit, offset } = body.page
      const given = { type: body.text('type'), game_type: body.text('gameType'), owner_id: body.text('userId') }
      const conditions = Object.entries(given).filter(([, value]) => value)
      const where = conditions.map(([column]) => `${column} = ?`).join(' AND ') || 'TRUE'
      const found = db.all<Room>(
        `SELECT * FROM rooms WHERE ${where} ORDER BY opened_at DESC, rowid LIMIT ? OFFSET ?`,
        ...conditions.map(([, value]) => value),
        limit,
        offset,
      )
      return { list: found.map((room) => listedRoom(db, room)) }
    },

    'POST /voice/room/userRooms': ({ db, body }) =>
      body.items.flatMap((userId) =>
        db.all('SELECT room_id AS roomId, owner_id AS userId, type, title FROM rooms WHERE owner_id = ?', String(userId)),
      ),

    'POST /admin/whitelist/list': ({ db }) => db.all('SELECT user_id AS setId FROM room_hosts'),

    'GET /admin/room/exist': ({ db, query }) => {
      if (!query.text('userId')) throw new Refusal('400', '参数错误')
      const room = db.get<Room>('SELECT * FROM rooms WHERE owner_id = ? AND type = ?', query.text('userId'), query.text('type'))
      return room?.room_id ?? ''
    },
  }),
}
