import type { Count } from '@/app/base/records'
import type { IssueComment } from '@/forum/comments'

/** How users voted on an issue: one member for each zodiac. The key is what a vote sends back. */
export type VoteTally = Record<string, { vote?: Count; rate?: number }>

/** A reader's explanation of a newspaper picture. */
export type GraphicSolutionRecord = {
  postId?: string
  postUserId?: string
  nickname?: string
  avatar?: string
  vipLevel?: Count
  /** HTML */
  postContent?: string
}

export type CommentPage = {
  replies?: IssueComment[]
  /** Replies of the comment whose thread was asked for. */
  childrenSize?: Count
}
