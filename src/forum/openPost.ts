import { push } from '@/app/navigation'
import type { ForumPost } from '@/base/records'
import { textOf } from '@/base/texts'

/** A post under the names that the lists of the services have for its fields. */
export type ListedPost = Partial<ForumPost> & { id?: string; issueId?: string; userId?: string; authorId?: string }

export function readPost(post: ListedPost): ForumPost {
  return {
    ...post,
    postId: textOf(post.postId || post.id || post.issueId),
    postUserId: textOf(post.postUserId || post.userId || post.authorId),
    forumId: textOf(post.forumId || post.bbsId),
    title: post.title || post.postTitle,
    postContent: post.postContent || post.content,
    postTime: post.postTime || post.modifyTime,
  }
}

let opened: ForumPost | null = null

/** Opens a post. Its page begins with what the list knew of it, while the rest is on its way. */
export function openPost(listed: ListedPost, showComment?: boolean): void {
  opened = readPost(listed)
  const { postId, postUserId, forumId } = opened
  push('BBSUserPublicDetail', { postId, postUserId, forumId, showComment })
}

export const findOpened = (postId: string): ForumPost | null => (opened?.postId === postId && opened.postContent ? opened : null)
