import { makeAutoObservable, reaction } from 'mobx'
import { userStore } from '@/app/UserStore'
import type { Count, ForumPost, NewspaperIssue } from '@/base/records'
import { load, STORED_KEYS } from '@/base/storage'
import type { Page } from '@/base/usePagedList'
import { ask, askPage } from '@/net/ask'
import { orElse } from '@/net/diagnostics'
import type { RelationshipRecord } from '@/people/FollowFansStore'

/** How many things a guest has on this device. */
type ResourceCounts = {
  favorite?: { p?: Count; t?: Count }
  viewHistory?: { p?: Count; tk?: Count }
  interested?: { followCount?: Count; postCount?: Count; tkCount?: Count }
}

/** Long before the first visitor. */
const NEVER = '946656000000'

/** Of what is not known yet, no number shows. */
const nothing = {
  totalCreateNum: undefined,
  totalCreateFormListNum: undefined,
  totalCreateFDiscoveNum: undefined,
  myFavoriteIssuesNum: undefined,
  myCollectNum: undefined,
  myCollectDiscoverNum: undefined,
  myLikeIssuesNum: undefined,
  myLikeForumListNum: undefined,
  myLikeDiscoverNum: undefined,
  userResourceCnt: null,
  userFollowNum: undefined,
}

type Total = Count | undefined

/**
 * Whom and what the user follows, what he wrote, keeps, likes and read: asked for page by page. Pages fail with the
 * service's words. The counters are those of the own page, whose lists write them.
 */
export class MineStore {
  /** Newspaper issues that a guest likes. */
  totalCreateNum: Total = undefined
  totalCreateFormListNum: Total = undefined
  totalCreateFDiscoveNum: Total = undefined
  myFavoriteIssuesNum: Total = undefined
  myCollectNum: Total = undefined
  myCollectDiscoverNum: Total = undefined
  /** What the user likes or, as a guest, has read. */
  myLikeIssuesNum: Total = undefined
  myLikeForumListNum: Total = undefined
  myLikeDiscoverNum: Total = undefined
  userResourceCnt: ResourceCounts | null = null
  userFollowNum: Total = undefined

  constructor() {
    makeAutoObservable(this, {}, { deep: false, autoBind: true })
    // No account ever sees the numbers of another.
    reaction(
      () => userStore.userId,
      () => this.forget(),
    )
  }

  setTotalCreateNum(total: Total): void {
    this.totalCreateNum = total
  }
  setTotalCreateFormListNumL(total: Total): void {
    this.totalCreateFormListNum = total
  }
  setTotalCreateFDiscoveNum(total: Total): void {
    this.totalCreateFDiscoveNum = total
  }
  setMyFavoriteIssuesNum(total: Total): void {
    this.myFavoriteIssuesNum = total
  }
  setMyCollectNum(total: Total): void {
    this.myCollectNum = total
  }
  setMyCollectDiscoverNum(total: Total): void {
    this.myCollectDiscoverNum = total
  }
  setMyLikeIssuesNum(total: Total): void {
    this.myLikeIssuesNum = total
  }
  setMyLikeForumListNum(total: Total): void {
    this.myLikeForumListNum = total
  }
  setMyLikeDiscoverNum(total: Total): void {
    this.myLikeDiscoverNum = total
  }
  setUserResourceCnt(counts: ResourceCounts): void {
    this.userResourceCnt = counts
  }
  setUserFollowNum(total: Total): void {
    this.userFollowNum = total
  }

  private forget(): void {
    Object.assign(this, nothing)
  }

  /** What a guest has: the counters of his header. */
  async resourceCntRequest(): Promise<void> {
    const { userId } = userStore
    const counts = await orElse('Resource counts', null, () => ask<ResourceCounts>('resourceCntRequest'))
    if (!counts || userId !== userStore.userId) return
    this.setUserResourceCnt(counts)
    this.setUserFollowNum(counts.interested?.followCount ?? 0)
  }

  /** Whether somebody has looked at the user's page since he last looked at his visitors. */
  async checkVisitedRequest(): Promise<boolean> {
    const baseTime = (await load(STORED_KEYS.checkVisitedTime))?.trim() || NEVER
    return orElse('Visitors', false, async () => (await ask('checkVisitedRequest', { baseTime })) === true)
  }

  /** The user's own posts. */
  requestIssueList(page: number, size: number, forumId: string): Promise<Page<ForumPost>> {
    return askPage('bbsForumPostList', { page, size, postUserId: userStore.userId, forumId })
  }

  /** Posts of those whom a guest follows. */
  requestLogOutIssueList(page: number, size: number, forumId: string): Promise<Page<ForumPost>> {
    return askPage('bbsForumPostList', { page, size, forumId, isFollow: 'y' })
  }

  /** Newspaper issues that a guest likes. */
  requestCreatmyLikeIssues(page: number, size: number): Promise<Page<NewspaperIssue>> {
    return askPage('myLikeIssuesRequest', { page, size })
  }

  requestMYFavoriteIssuesWithCallBack(page: number, size: number): Promise<Page<NewspaperIssue>> {
    return askPage('myFavoriteIssuesRequest', { page, size })
  }

  requestMYCollectPostListWithCallBack(page: number, size: number, forumId = ''): Promise<Page<ForumPost>> {
    return askPage('myCollectRequest', { page, size, forumId })
  }

  myLikeForumListRequestWithCallback(page: number, size: number, forumId = ''): Promise<Page<ForumPost>> {
    return askPage('myLikeForumListRequest', { page, size, forumId })
  }

  myLikeIssuesRequestWithCallback(page: number, size: number): Promise<Page<NewspaperIssue>> {
    return askPage('myLikeIssuesRequest', { page, size })
  }

  /** "1" are the people whom the user follows. */
  requestRelationship(page: number, size: number, direct: '1' | '2'): Promise<Page<RelationshipRecord>> {
    return askPage('relationshipRequest', { page, size, direct })
  }

  /** Posts read lately. `recentFlag` 1 is today, 2 a month, 3 half a year, 4 a year. */
  myReadPostRequest(page: number, size: number, recentFlag: number, forumId = ''): Promise<Page<ForumPost>> {
    return askPage('myReadPostRequest', { page, size, recentFlag, forumId })
  }

  /** Newspaper issues looked at lately. */
  myNewspaperListRequest(page: number, size: number, recentFlag: number): Promise<Page<NewspaperIssue>> {
    return askPage('newspaperList', { page, size, recentFlag })
  }
}

export const mineStore = new MineStore()
