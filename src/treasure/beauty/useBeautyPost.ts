import { tellCounters } from '@/app/tellCounters'
import { toggleFavourite, toggleLike } from '@/app/toggles'
import { userStore } from '@/app/UserStore'
import { useTapLimit } from '@/base/limitTaps'
import type { ForumPost } from '@/base/records'
import { type LoadedRecord, useRecord } from '@/base/useRecord'
import { loadPost } from '@/forum/loadPost'

export const TAP_PAUSE_MS = 2000

/** A post of the gallery. Each load counts as a visit; the reader is one more than the service counts. */
export const useBeautyPost = (postId?: string): LoadedRecord<ForumPost> =>
  useRecord<ForumPost>(String(postId), async () => {
    const post = await loadPost(postId ?? '')
    tellCounters(post.postId, post)
    void userStore.addViewhistoryActions('p', post.forumId ?? '', post.postId)
    return { ...post, readCount: (Number(post.readCount) || 0) + 1 }
  })

/** What a reader does with it. The lists that show the post hear of it. */
export function useReactions(post: ForumPost, change: LoadedRecord<ForumPost>['change']) {
  const { postId, forumId } = post
  const update = (changesOf: (held: ForumPost) => Partial<ForumPost>) =>
    change((held) => {
      const changes = changesOf(held)
      tellCounters(postId, { ...held, ...changes })
      return changes
    })
  const like = useTapLimit(async () => {
    const now = await toggleLike('post', postId, forumId, { flag: post.isLike, count: post.likeCount })
    if (now) update(() => ({ isLike: now.flag, likeCount: now.count }))
  }, TAP_PAUSE_MS)
  const favourite = useTapLimit(async () => {
    const now = await toggleFavourite('post', postId, forumId, { flag: post.isCollect, count: post.favoriteCount })
    if (now) update(() => ({ isCollect: now.flag, favoriteCount: now.count }))
  }, TAP_PAUSE_MS)
  return { like, favourite, countComment: () => update(({ threadCount }) => ({ threadCount: (Number(threadCount) || 0) + 1 })) }
}
