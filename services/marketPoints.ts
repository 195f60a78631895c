import type { Database } from './database.ts'
import { endpoints, Refusal, type Call, type Subsystem } from './router.ts'
import { requireUser } from './session.ts'

const LOWEST_TIP = 10
const HIGHEST_TIP = 1_000

export function payIn(db: Database, userId: string, points: number): void {
  db.run('UPDATE users SET score = score + ? WHERE user_id = ?', points, userId)
}

/** Refuses more points than the account holds. */
export function takeFrom(db: Database, userId: string, points: number): void {
  const taken = db.run('UPDATE users SET score = score - ? WHERE user_id = ? AND score >= ?', points, userId, points)
  if (!taken) throw new Refusal('E500061', '积分余额不足')
}

/** Points come as digit texts. Anything but a whole amount is none. */
export const wholePoints = (text: string): number => (/^\d{1,9}$/.test(text) ? Number(text) : NaN)

/** 0 tells the app that the tip was made. */
function tip(call: Call): 0 {
  const { db, body, clock } = call
  const { user_id: userId } = requireUser(call)
  const targetId = body.text('targetUserId')
  const points = wholePoints(body.text('rewardScore'))
  if (targetId === userId) throw new Refusal('E500071', '不能打赏自己')
  if (!(points >= LOWEST_TIP && points <= HIGHEST_TIP)) {
    throw new Refusal('E500072', `请输入${LOWEST_TIP}到${HIGHEST_TIP}之间的积分`)
  }
  db.transaction(() => {
    if (!db.get('SELECT 1 FROM users WHERE user_id = ?', targetId)) throw new Refusal('10001', '用户不存在')
    takeFrom(db, userId, points)
    payIn(db, targetId, points)
    db.run('INSERT INTO tips VALUES (?, ?, ?, ?)', userId, targetId, points, clock.now())
  })
  return 0
}

/** What users hold and what they give each other. */
export const marketPoints: Subsystem = {
  name: 'marketPoints',
  tables: 'CREATE TABLE tips (user_id TEXT, target_id TEXT, points INTEGER, at INTEGER)',

  business: endpoints({
    'GET /biz/userScore/balance': (call) => {
      const { score, star_balance } = requireUser(call)
      return { score, starBalance: star_balance }
    },
    'GET /biz/reward/get-limit': () => ({ rewardDownLimit: LOWEST_TIP, rewardUpLimit: HIGHEST_TIP }),
    'POST /biz/reward/do': tip,
  }),
}
