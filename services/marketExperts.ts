import { dice, type Dice } from './dice.ts'
import { lastBegun, lastFinished, type Draw } from './drawSchedule.ts'
import type { Lottery } from './lotteries.ts'
import { firstId } from './marketTables.ts'
import { marketTitles } from './marketTitles.ts'
import { playTypes, settlePick, type PlayType } from './playTypes.ts'
import type { Environment } from './router.ts'

const MINUTE = 60_000

/** Many ask for the animal and the number that are drawn last, some for anything else. */
function questions({ sample, pick, chance }: Dice, isBusy: boolean): { type: PlayType; question: PlayType }[] {
  const [animal, number] = playTypes
  const wanted = new Set([chance(0.6) && animal, chance(0.4) && number, ...sample(playTypes, 3)])
  return [...wanted]
    .filter((type) => type !== false && type !== undefined)
    .slice(0, isBusy ? 3 : pick([1, 2, 2, 3]))
    .map((type) => ({ type, question: type.children ? pick(type.children) : type }))
}

/** What the experts say of one draw; when it is over, with what came of it. */
function publish({ db, clock }: Environment, lottery: Lottery, draw: Draw, [busiest, ...others]: string[]): void {
  const throws = dice(`market ${lottery.code} ${draw.issue}`)
  const isOver = draw.opensAt <= lastFinished(lottery, clock.now()).opensAt
  const end = Math.min(clock.now(), draw.opensAt - 30 * MINUTE)
  const start = Math.min(end, lastBegun(lottery, draw.opensAt - 1).opensAt + 5 * MINUTE)
  let id = firstId(lottery.type, draw.opensAt)
  // No expert says the same twice, and none begins like another.
  const titles = throws.sample(marketTitles, marketTitles.length)
  for (const [place, expert] of [...throws.sample(others, throws.whole(28, 36)), busiest].entries()) {
    if (!expert) continue
    for (const [turn, { type, question }] of questions(throws, expert === busiest).entries()) {
      const values = throws.sample(type.optionList, question.maxCount)
      const result = isOver && (settlePick({ playTypeCode: question.playTypeCode, values }, draw).isHit ? 'y' : 'n')
      db.run(
        'INSERT INTO predictions VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)',
        ++id,
        expert,
        lottery.type,
        draw.issue,
        draw.opensAt,
        type.playTypeCode,
        question.playTypeCode,
        titles[(place + 13 * turn) % titles.length]!,
        throws.pick([0, 10, 18, 20, 28, 30, 50, 88]),
        JSON.stringify(values),
        throws.whole(start, end),
        Math.floor(throws.whole(0, 300) ** 2 / 400),
        result || 'i',
      )
    }
  }
}

/** Lets the made-up experts publish for those draws for which they haven't. The one with the most followers never rests. */
export function publishFor(environment: Environment, lottery: Lottery, draws: Draw[]): void {
  const { db } = environment
  const missing = draws.filter(({ opensAt }) => !hasMarket(environment, lottery, opensAt))
  if (!missing.length) return
  const experts = db
    .all<{ user_id: string }>(`SELECT user_id FROM users WHERE talent = 2 AND password = '' ORDER BY fans DESC, user_id LIMIT 40`)
    .map(({ user_id }) => user_id)
  for (const draw of missing) {
    publish(environment, lottery, draw, experts)
    db.run('INSERT INTO market_draws VALUES (?, ?)', lottery.type, draw.opensAt)
  }
}

export const hasMarket = ({ db }: Environment, { type }: Lottery, opensAt: number): boolean =>
  db.get('SELECT 1 FROM market_draws WHERE game_type = ? AND opens_at = ?', type, opensAt) !== undefined
