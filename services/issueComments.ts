import type { Attachment } from '@/app/base/records'
import type { IssueComment } from '@/forum/comments'
import type { CommentPage } from '@/graphic/types'
import type { Database } from './database.ts'
import { dice } from './dice.ts'
import { answerText, commentText } from './newspaperTalk.ts'
import { findIssue, type NewspaperCard } from './newspapers.ts'
import { countLikes, hasLiked } from './reactions.ts'
import { endpoints, Refusal, type Call, type Subsystem } from './router.ts'
import { requireUser, userOf } from './session.ts'

type Comment = {
  post_id: number
  issue_id: number
  /** The comment that heads the thread, and the one answered; both 0 on a comment on the issue itself. */
  thread_id: number
  parent_id: number
  /** Ids from the thread's head down to this one. There are three levels: an answer to an answer's answer stands beside it. */
  path: string
  user_id: string
  content: string
  attachments: string
  /** What the made-up readers add to the counted likes. */
  likes: number
  posted_at: number
}

type Row = Comment & { nickname: string; avatar: string; answered: string | null; size: number }

const MOST_PER_ISSUE = 10_000

const count = (db: Database, issueId: number): number =>
  db.get<{ count: number }>('SELECT COUNT(*) AS count FROM issue_comments WHERE issue_id = ?', issueId)?.count ?? 0

type Draft = Pick<Comment, 'issue_id' | 'user_id' | 'content' | 'posted_at'> & Partial<Comment>

function addComment(db: Database, draft: Draft, answered?: Comment): Comment {
  const postId = draft.issue_id * MOST_PER_ISSUE + count(db, draft.issue_id) + 1
  const comment: Comment = {
    post_id: postId,
    thread_id: answered ? answered.thread_id || answered.post_id : 0,
    parent_id: answered?.post_id ?? 0,
    path: [...(answered?.path.split(',').slice(0, 2) ?? []), postId].join(),
    attachments: '[]',
    likes: 0,
    ...draft,
  }
  db.insert('issue_comments', comment)
  return comment
}

/** What readers said before anybody looked; written down when somebody first does. */
function inviteReaders({ db, clock }: Call, card: NewspaperCard): void {
  if (count(db, card.issue_id) > 0) return
  const throws = dice(`comments ${card.issue_id}`)
  const readers = db.all<{ user_id: string }>('SELECT user_id FROM users WHERE fans > 0 ORDER BY user_id LIMIT 160')
  const end = Math.min(card.opens_at, clock.now())
  const write = (content: string, posted_at: number, answered?: Comment) =>
    addComment(
      db,
      { issue_id: card.issue_id, user_id: throws.pick(readers).user_id, content, posted_at, likes: throws.whole(0, 9) ** 2 },
      answered,
    )

  db.transaction(() => {
    for (let left = Math.floor(card.heat / 40); left > 0; left--) {
      const opening = write(commentText(throws), end - left * throws.whole(10, 40) * 60_000)
      let last = opening
      for (let i = throws.pick([0, 0, 1, 2, 3, 5]); i > 0; i--) {
        const postedAt = last.posted_at + Math.floor(((end - last.posted_at) * throws.whole(5, 60)) / 100)
        last = write(answerText(throws), postedAt, throws.chance(0.4) ? last : opening)
      }
    }
  })
}

/** Counts a newspaper issue's comments with all answers. */
export function countComments(call: Call, card: NewspaperCard): number {
  inviteReaders(call, card)
  return count(call.db, card.issue_id)
}

const rows = `
  SELECT comments.*, users.nickname, users.avatar, answered_users.nickname AS answered,
    (SELECT COUNT(*) FROM issue_comments AS replies WHERE replies.thread_id = comments.post_id) AS size
  FROM issue_comments AS comments JOIN users USING (user_id)
  LEFT JOIN issue_comments AS answered ON answered.post_id = comments.parent_id
  LEFT JOIN users AS answered_users ON answered_users.user_id = answered.user_id`

function record(call: Call, row: Row): IssueComment {
  const { db } = call
  const postId = String(row.post_id)
  return {
    postId,
    postUserId: row.user_id,
    nickname: row.nickname,
    toNickname: row.answered ?? '',
    avatar: row.avatar,
    postTime: row.posted_at,
    postContent: row.content,
    attachments: JSON.parse(row.attachments) as Attachment[],
    likeStatus: hasLiked(db, userOf(call)?.user_id ?? '', 'u', postId) ? 'y' : 'n',
    likeCount: row.likes + countLikes(db, 'u', postId),
    childrenSize: row.size,
    postIdPath: `[${row.path}]`,
  }
}

/** The comments on an issue, or with `postId` the thread under one of them; newest first. */
function listTree(call: Call): CommentPage {
  const { db, body } = call
  const card = findIssue(db, body.text('issueId'))
  if (!card) return { replies: [], childrenSize: 0 }
  inviteReaders(call, card)
  const threadId = body.number('postId')
  const { limit, offset } = body.page
  const found = db.all<Row>(
    `${rows} WHERE comments.issue_id = ? AND comments.thread_id = ? ORDER BY comments.posted_at DESC, comments.post_id DESC LIMIT ? OFFSET ?`,
    card.issue_id,
    threadId,
    limit,
    offset,
  )
  const size = db.get<{ size: number }>(
    'SELECT COUNT(*) AS size FROM issue_comments WHERE issue_id = ? AND thread_id = ?',
    card.issue_id,
    threadId,
  )
  return { replies: found.map((row) => record(call, row)), childrenSize: size?.size }
}

/** What one reader sends, all others must be able to show. */
const isPicture = (sent: unknown): boolean => typeof (sent as Attachment | null)?.url === 'string'

function reply(call: Call): void {
  const { db, body, clock } = call
  const { user_id } = requireUser(call)
  const card = findIssue(db, body.text('issueId'))
  const content = body.text('postContent').trim()
  if (!card || !content) throw new Refusal('400', '参数错误')
  inviteReaders(call, card)
  const answered = db.get<Comment>(
    'SELECT * FROM issue_comments WHERE issue_id = ? AND post_id = ?',
    card.issue_id,
    body.text('threadPostId'),
  )
  if (body.text('threadPostId') && !answered) throw new Refusal('404', '该评论已被删除')
  const attachments = JSON.stringify(body.list('attachments').filter(isPicture))
  addComment(db, { issue_id: card.issue_id, user_id, content, attachments, posted_at: clock.now() }, answered)
}

export const issueComments: Subsystem = {
  name: 'issueComments',
  tables: `
    CREATE TABLE issue_comments (
      post_id INTEGER PRIMARY KEY, issue_id INTEGER, thread_id INTEGER, parent_id INTEGER, path TEXT,
      user_id TEXT, content TEXT, attachments TEXT, likes INTEGER, posted_at INTEGER);
    CREATE INDEX threads_of_issue ON issue_comments (issue_id, thread_id, posted_at DESC)`,

  business: endpoints({
    'POST /biz/tk/newspaperIssuePost/listTree': listTree,
    'POST /biz/tk/newspaperIssuePost/replyPost': reply,
  }),
}
