import { toInstant } from '@/app/base/dates'
import type { Time } from '@/app/base/dates'
import type { Attachment, Count, Flag } from '@/app/base/records'

/** A comment on a newspaper issue, or a reply in the thread under one. */
export type IssueComment = {
  postId?: string
  postUserId?: string
  nickname?: string
  /** On a reply: who is answered. */
  toNickname?: string
  avatar?: string
  postTime?: Time
  /** Plain text. */
  postContent?: string
  attachments?: Attachment[]
  likeStatus?: Flag
  likeCount?: Count
  /** Replies in the thread, and those loaded so far. */
  childrenSize?: Count
  childrenReplies?: IssueComment[]
  /** From the comment that heads the thread down to this one; some services write the list as a text. */
  postIdPath?: string | (string | number)[]
}

/** Ids from the head of a thread down to a reply. */
export function parsePostIdPath(path: unknown): string[] {
  if (Array.isArray(path)) return path.map(String)
  if (typeof path !== 'string') return []
  return path
    .replace(/^\[/, '')
    .replace(/\]$/, '')
    .split(',')
    .map((id) => id.trim())
    .filter(Boolean)
}

const instantOf = ({ postTime }: IssueComment): number => toInstant(postTime ?? '') || 0

const newestFirst = (a: IssueComment, b: IssueComment): number => instantOf(b) - instantOf(a)

/** The replies under a comment, each followed by the answers to it. What was said last stands on top. */
export function orderReplies(replies: readonly IssueComment[] = []): IssueComment[] {
  const groups = new Map<string, IssueComment[]>()
  for (const reply of replies) {
    const head = parsePostIdPath(reply.postIdPath)[1] ?? reply.postId
    if (head) groups.set(String(head), [...(groups.get(String(head)) ?? []), reply])
  }
  return [...groups]
    .map(([headId, members]) => {
      const isHead = ({ postId }: IssueComment) => String(postId) === headId
      const answers = members.filter((reply) => !isHead(reply)).sort(newestFirst)
      return [...members.filter(isHead), ...answers]
    })
    .sort(([a], [b]) => newestFirst(a!, b!))
    .flat()
}
