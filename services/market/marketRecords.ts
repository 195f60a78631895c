import type { Database } from '../base/database.ts'
import type { Lottery } from '../lottery/lotteries.ts'
import type { Prediction } from './marketTables.ts'

/** How an expert has done: predictions decided, those that hit, the longest run of hits and the one that still goes on. */
export type ExpertRecord = { total: number; win: number; longest: number; streak: number }

/** Draws from one to another, by their times. */
export type Span = { from: number; to: number }

/** Decided predictions stay as they are, so what was worked out once holds. */
const kept = new WeakMap<Database, Map<string, Map<string, ExpertRecord>>>()
const MOST_KEPT = 500

export const none: ExpertRecord = { total: 0, win: 0, longest: 0, streak: 0 }

const ALL_TYPES = 'all'

/** Condition on the type of a prediction: a type, one of its narrower questions, or all. */
export const ofType = `(? IN (play_type, sub_type, '${ALL_TYPES}'))`

/** Records by user id, from the draws of a span that are all over. */
export function recordsOf(db: Database, { type }: Lottery, { from, to }: Span, playType = ALL_TYPES): Map<string, ExpertRecord> {
  const all = kept.get(db) ?? new Map<string, Map<string, ExpertRecord>>()
  kept.set(db, all)
  const key = [type, from, to, playType].join()
  const known = all.get(key)
  if (known) return known
  const records = new Map<string, ExpertRecord>()
  const decided = db.all<Pick<Prediction, 'user_id' | 'is_hit'>>(
    `SELECT user_id, is_hit FROM predictions WHERE game_type = ? AND opens_at BETWEEN ? AND ? AND ${ofType} ORDER BY prediction_id`,
    type,
    from,
    to,
    playType,
  )
  for (const { user_id, is_hit } of decided) {
    const { total, win, longest, streak } = records.get(user_id) ?? none
    const run = is_hit === 'y' ? streak + 1 : 0
    records.set(user_id, { total: total + 1, win: win + (run ? 1 : 0), longest: Math.max(longest, run), streak: run })
  }
  if (all.size >= MOST_KEPT) all.clear()
  all.set(key, records)
  return records
}

const rateOf = ({ total, win }: ExpertRecord): number => (total ? win / total : 0)

/** Has hit the last time, and more often than not. */
export const isProven = (record: ExpertRecord): boolean => record.streak > 0 && rateOf(record) > 0.5

export const winRate = (record: ExpertRecord): string => `${Math.round(rateOf(record) * 100)}%`

/** The better one first, by the rate that everybody sees; then who has more hits, and the longer run. */
export const byRecord = (a: ExpertRecord, b: ExpertRecord): number => rateOf(b) - rateOf(a) || b.win - a.win || b.longest - a.longest
