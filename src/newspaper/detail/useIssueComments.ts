import { useCallback, useMemo } from 'react'
import type { Count } from '@/app/base/records'
import { usePagedList } from '@/app/base/usePagedList'
import { userStore } from '@/app/UserStore'
import { showCentredToast } from '@/components/widget/CentredToast'
import type { IssueComment } from '@/forum/comments'
import { zozozuvArticleDetailStore } from '@/graphic/ZozozuvArticleDetailStore'
import { changeComment, toggleLike } from './commentChanges'
import type { IssueDetail } from './IssueDetail'

const PAGE_SIZE = 10
const PAGING_PAUSE_MS = 500

async function readPage(issueId: string, page: number): Promise<IssueComment[] | undefined> {
  if (page > 1) await new Promise((resolve) => setTimeout(resolve, PAGING_PAUSE_MS))
  return new Promise((resolve) => {
    void zozozuvArticleDetailStore.newspaperIssuePost({ page, size: PAGE_SIZE, issueId }, (ok, { replies }) =>
      resolve(ok ? replies : undefined),
    )
  })
}

/** The comments on the issue shown. To be used by an observer. */
export function useIssueComments({ commentedIssue }: IssueDetail) {
  const issueId = commentedIssue ?? ''
  const list = usePagedList(commentedIssue, (page) => readPage(issueId, page), PAGE_SIZE)

  const { items, setItems } = list
  // A comment written meanwhile pushes the last one of a page onto the next.
  const comments = useMemo(() => [...new Map(items.map((comment) => [comment.postId ?? comment, comment])).values()], [items])

  /** A comment or an answer to one. */
  const like = useCallback(
    ({ postId = '', likeStatus }: IssueComment): void => {
      void userStore.likeToggleRequest(issueId, postId, 'u', 'l', (ok) => {
        if (!ok) return
        showCentredToast(likeStatus === 'y' ? '取消喜欢成功' : '喜欢成功')
        setItems((comments) => changeComment(comments, postId, toggleLike))
      })
    },
    [issueId, setItems],
  )

  const loadThread = useCallback(
    (postId = '', size: Count = 0): void => {
      const thread = { page: 1, size: Number(size), issueId, postId }
      void zozozuvArticleDetailStore.newspaperIssuePost(thread, (ok, { replies, childrenSize }) => {
        if (!ok || !Array.isArray(replies) || replies.length === 0) return
        setItems((comments) => changeComment(comments, postId, () => ({ childrenReplies: replies, childrenSize: Number(childrenSize) })))
      })
    },
    [issueId, setItems],
  )

  return { list: { ...list, items: comments }, like, loadThread }
}

export type IssueComments = ReturnType<typeof useIssueComments>
