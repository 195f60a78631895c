import { emitEvent } from '@/base/events'
import type { ForumPost } from '@/base/records'

/** Sends the current counters of a post or solution to the lists that show it. */
export function sendCounters(postId: string, { readCount, likeCount, threadCount, favoriteCount }: Partial<ForumPost>): void {
  emitEvent('DETAIL_BOTTOM_NUM_CHANGES', {
    postId,
    readCount: Number(readCount) || 0,
    likeCount: Number(likeCount) || 0,
    threadCount: Number(threadCount) || 0,
    favoriteCount: Number(favoriteCount) || 0,
  })
}
