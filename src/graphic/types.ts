import type { Count, NewspaperIssue } from '@/app/base/records'
import type { Time } from '@/app/base/dates'
import type { IssueComment } from '@/forum/comments'
import type { TitledSolution } from '@/forum/solutionSelectors'

/** How users voted on an issue: one member for each zodiac. The key is what a vote sends back. */
export type VoteTally = Record<string, { vote?: Count; rate?: number }>

/** The newspaper issue that a solution or a guess is about. */
export type ExplainedIssue = NewspaperIssue & { name?: string }

/** A reader's explanation of a newspaper picture. Its text is HTML or plain. */
export type GraphicSolutionRecord = Omit<TitledSolution, 'issueDTO'> & {
  vipLevel?: Count
  postGametypeRef?: Count
  postYear?: Count
  totalLikeCount?: Count
  totalFavoriteCount?: Count
  replyCount?: Count
  issueDTO?: ExplainedIssue | null
}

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

export type CommentPage = {
  replies?: IssueComment[]
  /** Replies of the comment whose thread was asked for. */
  childrenSize?: Count
}
