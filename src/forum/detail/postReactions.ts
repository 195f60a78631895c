import { toggleFavourite, toggleLike } from '@/app/toggles'
import type { PostDetail } from './PostDetail'

export async function like(detail: PostDetail): Promise<void> {
  const post = await detail.whole()
  if (!post) return
  detail.react()
  const now = await toggleLike('post', post.postId, post.forumId, { flag: post.isLike, count: post.likeCount })
  if (now) detail.change({ isLike: now.flag, likeCount: now.count })
}

export async function favourite(detail: PostDetail): Promise<void> {
  const post = await detail.whole()
  if (!post) return
  detail.react()
  const now = await toggleFavourite('post', post.postId, post.forumId, { flag: post.isCollect, count: post.favoriteCount })
  if (now) detail.change({ isCollect: now.flag, favoriteCount: now.count })
}
