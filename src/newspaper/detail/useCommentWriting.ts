import { useCallback, useRef, useState } from 'react'
import type { Attachment, Count } from '@/app/base/records'
import { LOGIN_ROUTE_NAME } from '@/app/base/routeNames'
import { push } from '@/app/navigation'
import { userStore } from '@/app/UserStore'
import { showCentredToast } from '@/components/widget/CentredToast'
import { DVToast } from '@/components/widget/DVToast'
import type { CommentComposerHandle } from '@/forum/CommentComposer'
import type { IssueComment } from '@/forum/comments'
import { zozozuvArticleDetailStore } from '@/graphic/ZozozuvArticleDetailStore'
import type { IssueDetail } from './IssueDetail'
import { hasPicture } from './issueReactions'
import type { IssueComments } from './useIssueComments'

/** What is answered. Without a thread it is the issue itself. */
type ReplyTarget = { issueId: string; threadId?: string; replyId?: string; threadSize?: Count }

/** The composer under the issue: it closes when the reader turns to another one. */
export function useCommentWriting(detail: IssueDetail, { list, loadThread }: IssueComments) {
  const composer = useRef<CommentComposerHandle>(null)
  const [target, setTarget] = useState<ReplyTarget | null>(null)
  const isSending = useRef(false)
  // Another issue closes the composer for good: it must not come back with the first one.
  if (target && target.issueId !== detail.issue.issueId) setTarget(null)
  const isWriting = target !== null

  const write = useCallback((next: ReplyTarget | null): void => {
    if (!userStore.isLogin) return push(LOGIN_ROUTE_NAME)
    setTarget(next)
    composer.current?.focusInput()
  }, [])

  const commentOnIssue = (): void => {
    const { issue } = detail
    if (hasPicture(issue)) write(isWriting ? null : { issueId: issue.issueId })
  }

  const answer = useCallback(
    ({ postId, childrenSize }: IssueComment, reply?: IssueComment): void =>
      write({ issueId: detail.issue.issueId ?? '', threadId: postId, replyId: reply?.postId, threadSize: childrenSize }),
    [detail, write],
  )

  const send = (postContent: string, attachments: Attachment[]): void => {
    if (!target || isSending.current) return
    isSending.current = true
    const { issueId, threadId, replyId, threadSize } = target
    const comment = { issueId, postContent, threadPostId: replyId || threadId || '', attachments }
    void zozozuvArticleDetailStore.replyTKPostRequest(comment, (ok) => {
      isSending.current = false
      // The service's own reason, where it gives one, takes the place of this text.
      if (!ok) return DVToast.toast('请求失败')
      showCentredToast('评论成功')
      if (issueId === detail.issue.issueId) composer.current?.dismissInput()
      setTarget((current) => (current === target ? null : current))
      if (threadId) loadThread(threadId, (Number(threadSize) || 0) + 1)
      else list.refresh()
      detail.changeIssue(issueId, ({ replyCount }) => ({ replyCount: (Number(replyCount) || 0) + 1 }))
    })
  }

  return { composer, isWriting, commentOnIssue, answer, send }
}
