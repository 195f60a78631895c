import type { IssueComment } from '@/forum/comments'
import { countAfter } from './issueReactions'

/** Changes a comment or an answer wherever it stands among the comments. */
export function changeComment(
  comments: IssueComment[],
  postId: string | undefined,
  change: (comment: IssueComment) => Partial<IssueComment>,
): IssueComment[] {
  return comments.map((comment) => {
    if (comment.postId === postId) return { ...comment, ...change(comment) }
    const { childrenReplies } = comment
    if (!childrenReplies?.some((reply) => reply.postId === postId)) return comment
    return { ...comment, childrenReplies: changeComment(childrenReplies, postId, change) }
  })
}

export const toggleLike = ({ likeStatus, likeCount }: IssueComment): Partial<IssueComment> => ({
  likeStatus: likeStatus === 'y' ? 'n' : 'y',
  likeCount: countAfter(likeStatus, likeCount),
})
