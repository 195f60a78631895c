import { emitEvent, EVENT_TYPES } from '@/app/base/events'
import type { Count, Flag } from '@/app/base/records'
import { userStore } from '@/app/UserStore'
import { showCentredToast } from '@/components/widget/CentredToast'
import { DVToast } from '@/components/widget/DVToast'
import type { NewspaperIssue } from '@/newspaper/types'
import type { IssueDetail } from './IssueDetail'

type OpenIssue = NewspaperIssue & { issueId: string; newspaperCode: string }

/** Tells the reader when there is nothing to react to. */
export function hasPicture(issue: NewspaperIssue): issue is OpenIssue {
  const isThere = Boolean(issue.newspaperCode && issue.issueId)
  if (!isThere) DVToast.toast('当前暂无数据')
  return isThere
}

const opposite = (flag?: Flag): Flag => (flag === 'y' ? 'n' : 'y')

/** A like or favourite that ends takes one away, a new one adds one. */
export const countAfter = (flag: Flag | undefined, count: Count = 0): number => Math.max(0, (Number(count) || 0) + (flag === 'y' ? -1 : 1))

/** As it is now: an answer to an earlier press may have changed it. */
const newest = (detail: IssueDetail, issue: OpenIssue): NewspaperIssue => (detail.issue.issueId === issue.issueId ? detail.issue : issue)

export function subscribe(detail: IssueDetail): void {
  const { issue } = detail
  if (!hasPicture(issue)) return
  userStore.likeToggleRequest(issue.gameType ?? '', issue.seriesCode ?? '', 's', 'l', (ok) => {
    if (!ok) return
    showCentredToast(newest(detail, issue).seriesLikeStatus === 'y' ? '取消订阅成功' : '订阅成功')
    detail.changeIssue(issue.issueId, ({ seriesLikeStatus }) => ({ seriesLikeStatus: opposite(seriesLikeStatus) }))
    detail.prepareNeighbours()
  })
}

export function like(detail: IssueDetail): void {
  const { issue } = detail
  if (!hasPicture(issue)) return
  const { issueId } = issue
  userStore.likeToggleRequest(issue.newspaperCode, issueId, 't', 'l', (ok) => {
    if (!ok) return
    const { likeStatus, totalLikeCount } = newest(detail, issue)
    const likeCount = countAfter(likeStatus, totalLikeCount)
    detail.changeIssue(issueId, ({ seriesLikeStatus }) => ({
      likeStatus: opposite(likeStatus),
      totalLikeCount: likeCount,
      seriesLikeStatus: likeStatus === 'y' ? seriesLikeStatus : 'y',
    }))
    emitEvent(EVENT_TYPES.ISSUE_DETAIL_LIKE_CHANGES, { targetId: issueId, likeCount })
    showCentredToast(likeStatus === 'y' ? '取消喜欢成功' : '喜欢成功')
  })
}

export function favourite(detail: IssueDetail): void {
  const { issue } = detail
  if (!hasPicture(issue)) return
  const { issueId } = issue
  userStore.favoriteToggleRequest(issue.newspaperCode, issueId, 't', (ok) => {
    if (!ok) return
    const { favoriteStatus, favoriteCount } = newest(detail, issue)
    detail.changeIssue(issueId, () => ({
      favoriteStatus: opposite(favoriteStatus),
      favoriteCount: countAfter(favoriteStatus, favoriteCount),
    }))
    showCentredToast(favoriteStatus === 'y' ? '取消收藏成功' : '收藏成功')
  })
}
