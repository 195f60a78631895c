import { latest } from '@/base/latest'
import type { Count } from '@/base/records'
import { recordsOf } from '@/base/recordsOf'
import type { Page } from '@/base/usePagedList'
import { api } from '@/net/apiTable'
import { ask, Refusal } from '@/net/ask'
import { get } from '@/net/client'
import { urlPath } from '@/net/urlPath'
import { buildFormSearchParams, type ForumMenuChoice, type ForumTopic, isEverything } from './topics'

/** A shorter page is the last one. */
export const TOPIC_PAGE = 20

const withTime = (topic: ForumTopic): ForumTopic => ({ ...topic, postTime: topic.modifyTime })

/** The services have two names for the comments. */
export const bothCommentCounts = <Counters extends Pick<ForumTopic, 'threadCount' | 'replyCount'>>(counters: Counters): Counters => {
  const count = counters.threadCount ?? counters.replyCount
  return count === undefined ? counters : { ...counters, threadCount: count, replyCount: count }
}

/** The topics of one lottery, or of all with "", under one choice of the menu. */
export class TopicPages {
  private readonly gameType: Count
  private readonly choice: ForumMenuChoice
  private scrollId = ''
  private ids = new Set<string>()
  private readonly requests = latest()

  constructor(gameType: Count, choice: ForumMenuChoice) {
    this.gameType = gameType
    this.choice = choice
  }

  /** Without any filter, one document holds the whole list; whom the user follows and how topics fare it can't know. */
  get isOneDocument(): boolean {
    return isEverything(this.choice)
  }

  load(page: number): Promise<Page<ForumTopic>> {
    return this.isOneDocument ? this.loadAll() : this.search(page)
  }

  private async loadAll(): Promise<Page<ForumTopic>> {
    const { data } = await get(api.kvAllTopic.url + urlPath`${this.gameType || 'all'}`)
    if (!Array.isArray(data)) throw new Refusal('数据异常')
    const rows = recordsOf<ForumTopic>(data).map((topic) => bothCommentCounts({ ...withTime(topic), isFollow: undefined }))
    return { rows, isLast: true }
  }

  /** The service names the place of the next page itself, and pages of a list that grows meanwhile overlap. */
  private async search(page: number): Promise<Page<ForumTopic>> {
    const isCurrent = this.requests.next()
    const place = page > 1 && this.scrollId ? { scrollId: this.scrollId } : {}
    const data = await ask('searchTopicQueryRequest', { ...place, gameType: this.gameType, ...buildFormSearchParams(this.choice) })
    if (!data) throw new Refusal('数据异常')
    const found = recordsOf<ForumTopic>(data.list)
    if (!isCurrent()) return { rows: [] }
    if (page === 1) {
      this.ids.clear()
      this.scrollId = ''
    }
    this.scrollId = data.scrollId || this.scrollId
    const rows = found.filter(({ id }) => !this.ids.has(String(id)) && this.ids.add(String(id)))
    return { rows: rows.map((topic) => bothCommentCounts(withTime(topic))), delivered: found.length }
  }
}
