import { userStore } from '@/app/UserStore'
import { toInstant } from '@/base/dates'
import type { Attachment, ForumPost } from '@/base/records'
import { recordsOf } from '@/base/recordsOf'
import { stripTags } from '@/components/widget/html'
import type { ContestPick } from '@/forum/compose/contest/types'
import { gameNameOf } from '@/forum/gameNameOf'
import { askRows, Refusal } from '@/net/ask'

export type Post = {
  forumId: string
  /** The code of its lottery. */
  postGametypeRef: string | undefined
  title: string
  postContent: string
  /** Its entry to the contest. */
  predictions?: ContestPick[]
}

/** A post whose sending broke off without an answer. */
export type Sent = {
  post: Post
  attachments: Attachment[]
  /** All that stood in the form. */
  form: string
  at: number
}

export const ARRIVED = '上次的内容已经发布成功'

/** Clocks of phone and service may differ. */
const CLOCK_MARGIN_MS = 10 * 60 * 1000

/** One field of all entries, as a text to compare. */
const join = (entries: unknown, field: 'url' | 'predict'): string =>
  String(recordsOf<Partial<Record<typeof field, unknown>>>(entries).map((entry) => entry[field]))

/** Not every list tells the picks; those that don't still say which posts have some. */
const hasPicks = ({ postPredictions, predictFlag }: ForumPost, picks: ContestPick[]): boolean =>
  postPredictions
    ? join(postPredictions.predictionDTOList, 'predict') === join(picks, 'predict')
    : picks.length === 0 || predictFlag === 'y'

/** The user may have published the same words for another lottery, with another picture or with other picks just before. */
const isSent = (found: ForumPost, { post, attachments, at }: Sent): boolean =>
  (found.title ?? '').trim() === post.title.trim() &&
  stripTags(found.postContent) === stripTags(post.postContent) &&
  gameNameOf(found) === gameNameOf({ gameTypeCode: post.postGametypeRef }) &&
  join(found.attachments, 'url') === join(attachments, 'url') &&
  hasPicks(found, post.predictions ?? []) &&
  toInstant(found.postTime ?? 0) > at - CLOCK_MARGIN_MS

/** Looks among the user's newest posts. Fails when that breaks off, too. */
export async function hasArrived(sent: Sent): Promise<boolean> {
  try {
    const query = { page: 1, size: 10, postUserId: userStore.userId, forumId: sent.post.forumId }
    return (await askRows<ForumPost>('bbsForumPostList', query)).some((found) => isSent(found, sent))
  } catch (failure) {
    if (failure instanceof Refusal) return false
    throw failure
  }
}
