import type { Time } from '@/base/dates'
import type { Count, ExplainedIssue } from '@/base/records'

/** What a reader bets on an issue, as lists have it. */
export type GuessRecord = {
  predictId: string
  /** The newspaper issue. */
  bizId: string
  userId?: string
  predictTitle?: string
  avatar?: string
  nickname?: string
  createTime?: Time
  /** "i" before the draw, then "y" or "n". */
  isHit?: string
  predictionTypeName?: string
  playTypeSubName?: string
  predict?: string[]
}

/** The same with its draw and its issue. */
export type GuessDetail = Omit<GuessRecord, 'predictionTypeName'> & {
  playTypeName?: string
  gameType?: Count
  year?: Count
  issue?: string
  issueDTO?: ExplainedIssue | null
  predictIsHit?: { value: string; isHit?: boolean }[]
}
