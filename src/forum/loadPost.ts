import type { ForumPost } from '@/base/records'
import { askWithCopy } from '@/net/askWithCopy'

/** One post with the reader's flags, or the copy without them. */
export const loadPost = (postId: string): Promise<ForumPost> => askWithCopy('bbsForumPostDetailRequest', 'kvPostDetail', postId)
