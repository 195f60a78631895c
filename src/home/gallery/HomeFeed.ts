import { makeAutoObservable } from 'mobx'
import { latest } from '@/app/base/latest'
import type { Count, GalleryItem, SeriesRecord } from '@/app/base/records'
import type { NewspaperFilter } from '@/app/HomeSearchBridge'
import type { NewspaperSearch } from '@/app/newspaperSearch'
import { recordsOf } from '@/app/base/recordsOf'
import type { ApiResponse } from '@/net/apiResponse'
import { request } from '@/net/client'
import { orElse } from '@/net/diagnostics'
import { newspaperSearchOf } from '@/newspaper/newspaperSearchOf'
import { filterChips } from './filterChips'

const PAGE_SIZE = 10

export const recommendedSeries: SeriesRecord = { seriesName: '推荐', seriesCode: '推荐' }

/**
 * The newspapers of the home page: the recommended ones with all others of the lottery behind them, those of
 * one series, or what a filter found.
 */
export class HomeFeed {
  items: GalleryItem[] = []
  /** Whether `items` are those of the recommended feed. A series that was chosen has to arrive first. */
  isRecommended = true
  /** The series menu. */
  menu: SeriesRecord[] = []
  /** What the filter asked for. */
  chips: string[] = []
  hasMore = true
  isLoading = false
  /** The last page did not come. */
  isFailed = false
  /** The series to mark in the menu; another object whenever the feed starts anew. */
  marked = recommendedSeries

  gameType = 0
  /** null while they are on their way. */
  recommended: GalleryItem[] | null = null
  private search: NewspaperSearch = {}
  private page = 0
  private readonly requests = latest()

  constructor() {
    makeAutoObservable(this, {}, { deep: false, autoBind: true })
  }

  /** Another lottery: nothing of the former one may stay. */
  startLottery(gameType: number): void {
    this.gameType = gameType
    this.recommended = null
    this.showRecommended()
  }

  setSeries(list: SeriesRecord[]): void {
    this.menu = [recommendedSeries, ...list]
  }

  /** A list that was loaded once more leaves the reader where he is. */
  setRecommended(list: GalleryItem[]): void {
    const isKnown = this.recommended?.map(idOf).join() === withoutKnown(list).map(idOf).join()
    this.recommended = withoutKnown(list)
    if (!isKnown && !this.isSeries) this.showRecommended()
  }

  /** Also a refresh: it shows again what is known. */
  showRecommended(): void {
    this.start(recommendedSeries, { gameType: this.gameType })
    this.isRecommended = true
    this.items = this.recommended?.slice(0, PAGE_SIZE) ?? []
  }

  selectSeries(series: SeriesRecord): void {
    if (series.seriesName === recommendedSeries.seriesName) {
      this.showRecommended()
      return
    }
    this.start(series, { seriesCode: series.seriesCode, gameType: this.gameType })
    void this.loadPage()
  }

  applyFilter(filter: NewspaperFilter): void {
    if (!filter?.seriesCodeData) {
      this.showRecommended()
      return
    }
    this.start(filter.seriesCodeData, newspaperSearchOf(filter), filterChips(filter))
    void this.loadPage()
  }

  loadMore(): void {
    if (this.isLoading || !this.hasMore) return
    const known = this.isSeries ? [] : (this.recommended ?? [])
    if (this.items.length < known.length) this.items = known.slice(0, this.items.length + PAGE_SIZE)
    else void this.loadPage()
  }

  changeLikeCount({ targetId, likeCount }: { targetId: Count; likeCount: number }): void {
    if (!targetId) return
    const change = (item: GalleryItem) => (idOf(item) === String(targetId) ? withLikes(item, likeCount) : item)
    this.items = this.items.map(change)
    this.recommended = this.recommended?.map(change) ?? null
  }

  /** The recommended newspapers are still to come. */
  get isWaiting(): boolean {
    return this.recommended === null && !this.isSeries
  }

  /** Nobody tells when they fail to come. */
  giveUp(): void {
    this.isFailed = this.isWaiting
  }

  private get isSeries(): boolean {
    return this.search.seriesCode !== undefined
  }

  private start(series: SeriesRecord, search: NewspaperSearch, chips: string[] = []): void {
    this.requests.next()
    this.marked = { ...series }
    this.search = search
    this.chips = chips
    this.page = 0
    this.hasMore = true
    this.isLoading = false
    this.isFailed = false
  }

  async loadPage(): Promise<void> {
    const isCurrent = this.requests.next()
    const search = { ...this.search, page: this.page + 1, size: PAGE_SIZE }
    this.setLoading()
    const reply = await orElse('HomeFeed', null, () => request('gameTypeNewspaperIssueListRequest', search))
    if (isCurrent()) this.takePage(reply)
  }

  private setLoading(): void {
    this.isLoading = true
  }

  private takePage(reply: ApiResponse | null): void {
    this.isLoading = false
    this.isFailed = !reply?.data?.list
    if (this.isFailed) {
      // A page that was refused ends the list; one that got lost is asked for again at the next arrival.
      this.hasMore = reply === null
      return
    }
    const found = recordsOf<GalleryItem>(reply?.data.list)
    const before = this.page === 0 && this.isSeries ? [] : this.items
    const fresh = withoutKnown(found, before)
    this.page++
    this.isRecommended = !this.isSeries
    this.items = [...before, ...fresh]
    // Whole pages may be known already, but no more of them than there are known cards.
    this.hasMore = found.length >= PAGE_SIZE && (fresh.length > 0 || this.page * PAGE_SIZE <= before.length)
    if (fresh.length === 0) this.loadMore()
  }
}

const idOf = ({ targetId, issueId }: GalleryItem): string => String(targetId || issueId || '')

/** The lottery's list holds the recommended newspapers too, and its pages shift while new issues come out. */
function withoutKnown(found: GalleryItem[], known: GalleryItem[] = []): GalleryItem[] {
  const ids = new Set(known.map(idOf))
  return found.filter((item) => {
    const id = idOf(item)
    const isNew = id === '' || !ids.has(id)
    ids.add(id)
    return isNew
  })
}

/** The card shows the total. The plain count follows only where one of the two was missing. */
function withLikes(item: GalleryItem, count: number): GalleryItem {
  const isWhole = item.totalLikeCount !== undefined && item.likeCount !== undefined
  return { ...item, totalLikeCount: count, ...(!isWhole && { likeCount: count }) }
}
