import { makeAutoObservable } from 'mobx'
import { latest } from '@/app/base/latest'
import type { Flag } from '@/app/base/records'
import { recordsOf } from '@/app/base/recordsOf'
import { DVToast } from '@/components/widget/DVToast'
import { formatTimestamp } from '@/components/widget/formatting'
import type { ForumTopic } from '@/expertforum/topics'
import type { ApiResponse } from '@/net/apiResponse'
import { api } from '@/net/apiTable'
import { get } from '@/net/client'
import { orElse } from '@/net/diagnostics'
import { dataOr, envelopeOr } from '@/net/outcomes'
import { urlPath } from '@/net/urlPath'

type Counters = Pick<ForumTopic, 'id' | 'likeCount' | 'threadCount' | 'favoriteCount' | 'readCount'>

const FULL_PAGE = 20

const withTime = (topic: ForumTopic): ForumTopic => ({ ...topic, postTime: formatTimestamp(topic.modifyTime) })

const countersOf = ({ likeCount = 0, threadCount = 0, favoriteCount = 0, readCount = 0 }: Partial<Counters>) => ({
  likeCount,
  threadCount,
  replyCount: threadCount,
  favoriteCount,
  readCount,
})

export const requestAllTopics = (gameType: number): Promise<ApiResponse> => get(api.kvAllTopic.url + urlPath`${gameType}`)

/** The forum's posts about the lottery of a replay. */
export class ReplayTopics {
  posts: ForumTopic[] = []
  isLoadingMore = false
  hasMore = true
  private scrollId = ''
  private readonly requests = latest()

  constructor() {
    makeAutoObservable(this, {}, { deep: false })
  }

  /** Shows posts at once. Whom the user follows and how the posts fare comes after. */
  show(data: unknown): void {
    const isCurrent = this.requests.next()
    this.finish(
      recordsOf<ForumTopic>(data).map((topic) => ({ ...withTime(topic), isFollow: 'n', ...countersOf(topic) })),
      false,
    )
    void this.fetchExpertForumFollowStatus(isCurrent)
    void this.bbsForumPostTopicCountInfo(isCurrent)
  }

  clear(): void {
    this.requests.next()
    this.posts = []
  }

  async kvBbsForumPostListPress(gameType: number): Promise<void> {
    const isCurrent = this.requests.next()
    this.scrollId = ''
    this.posts = []
    this.isLoadingMore = true
    const reply = await orElse('kvBbsForumPostListPress', null, () => requestAllTopics(gameType))
    if (!isCurrent()) return
    if (!Array.isArray(reply?.data)) DVToast.toast(reply && !reply.data ? '数据异常' : '网络请求失败，请稍后重试')
    this.finish(recordsOf<ForumTopic>(reply?.data).map(withTime), false)
  }

  async loadMoreTopics(gameType: number): Promise<void> {
    if (this.isLoadingMore || !this.hasMore) return
    const isCurrent = this.requests.next()
    this.isLoadingMore = true
    const data = await dataOr(null, 'searchTopicQueryRequest', { gameType, ...(this.scrollId && { scrollId: this.scrollId }) })
    if (!isCurrent()) return
    if (!data) DVToast.toast('加载失败，请重试')
    this.scrollId = data?.scrollId || this.scrollId
    const found = recordsOf<ForumTopic>(data?.list).map(withTime)
    this.finish([...this.posts, ...found], found.length >= FULL_PAGE)
  }

  setFollow(userId: string, isFollow: Flag): void {
    this.change((post) => (String(post.postUserId) === String(userId) ? { ...post, isFollow } : post))
  }

  private async fetchExpertForumFollowStatus(isCurrent: () => boolean): Promise<void> {
    const targetUserIdList = [...new Set(this.posts.map(({ postUserId }) => postUserId))]
    if (targetUserIdList.length === 0) return
    const reply = await envelopeOr(null, 'relationshipBatchGetList', { targetUserIdList, direct: '1' })
    if (!isCurrent()) return
    const flags = new Map(
      recordsOf<{ targetUserId: string; relationFlag: string }>(reply?.data).map((entry) => [
        String(entry.targetUserId),
        entry.relationFlag,
      ]),
    )
    this.change((post) => {
      const flag = flags.get(String(post.postUserId))
      return flag === undefined ? post : { ...post, isFollow: ['1', '2'].includes(String(flag)) ? 'y' : 'n' }
    })
  }

  private async bbsForumPostTopicCountInfo(isCurrent: () => boolean): Promise<void> {
    if (this.posts.length === 0) return
    const keys = this.posts.map(({ id, postType }) => ({ id, type: postType }))
    const reply = await envelopeOr(null, 'bbsForumPostTopicCountInfo', keys)
    if (!isCurrent()) return
    const counters = new Map(recordsOf<Counters>(reply?.data).map((entry) => [String(entry.id), countersOf(entry)]))
    this.change((post) => ({ ...post, ...counters.get(String(post.id)) }))
  }

  private change(update: (post: ForumTopic) => ForumTopic): void {
    this.posts = this.posts.map(update)
  }

  private finish(posts: ForumTopic[], hasMore: boolean): void {
    this.posts = posts
    this.hasMore = hasMore
    this.isLoadingMore = false
  }
}
