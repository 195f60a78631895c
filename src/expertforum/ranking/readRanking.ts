import { recordsOf } from '@/base/recordsOf'
import { api } from '@/net/apiTable'
import { Refusal } from '@/net/ask'
import { post } from '@/net/client'
import type { RankingEntry } from './rankings'

/** So long after the finger has come down, the answer is still the newest. */
const SOON_MS = 3000

let early: { path: string; from: number; answer: Promise<RankingEntry[]> } | undefined

/** Asks for a ranking when a finger comes down on the way there: the answer comes while the screen is still being drawn. */
export function readRankingAhead(path: string): void {
  early = { path, from: performance.now(), answer: request(path) }
  // Whoever opens the ranking hears of the failure.
  early.answer.catch(() => {})
}

/** A whole ranking, best first. One document holds it. */
export function readRanking(path: string): Promise<RankingEntry[]> {
  const asked = early
  early = undefined
  return asked?.path === path && performance.now() - asked.from < SOON_MS ? asked.answer : request(path)
}

async function request(path: string): Promise<RankingEntry[]> {
  const { data } = await post(api.kvTkRankData.url + path, {})
  if (!Array.isArray(data)) throw new Refusal('数据异常')
  return recordsOf<RankingEntry>(data, 'nickname')
}
