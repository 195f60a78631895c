import { useEffect, useState } from 'react'
import { addEventListener } from '@/base/events'
import type { Count, DiscoverFeedItem } from '@/base/records'
import { recordsOf } from '@/base/recordsOf'
import { type Page, type PagedList, usePagedList } from '@/base/usePagedList'
import { lotteryStore } from '@/lottery/LotteryStore'
import { discoverRecommendStore } from '@/social/DiscoverRecommendStore'

export const FEED_PAGE = 20

/** A card's own id may be that of another kind's, too. */
export const cardKey = ({ type, id }: DiscoverFeedItem): string => `${type} ${id}`

/** All pages of a list ask for the lottery with which it began. */
class FeedPages {
  private gameType: Count = ''

  /** The first page is a ready-made list; the service's own pages, which begin with the same content, come behind it. */
  async load(page: number): Promise<Page<DiscoverFeedItem>> {
    if (page === 1) {
      this.gameType = lotteryStore.choseGameType?.gameType ?? ''
      return { rows: await discoverRecommendStore.requestKvMyFindList(this.gameType), isLast: false }
    }
    const rows = recordsOf<DiscoverFeedItem>(await discoverRecommendStore.requestMyFindList(page - 1, FEED_PAGE, this.gameType))
    return { rows, delivered: rows.length }
  }
}

/** The discover feed. It follows the likes given on the pages that open over it. */
export function useRecommendFeed(): PagedList<DiscoverFeedItem> {
  const [pages] = useState(() => new FeedPages())
  const isReady = lotteryStore.choseGameType !== null
  const list = usePagedList(isReady ? 'recommended' : null, (page) => pages.load(page), FEED_PAGE, { idOf: cardKey })
  const { setItems } = list
  useEffect(() => {
    const change = (key: string, likeCount?: Count) =>
      likeCount !== undefined && setItems((cards) => cards.map((card) => (cardKey(card) === key ? { ...card, likeCount } : card)))
    const subscriptions = [
      addEventListener('DETAIL_BOTTOM_NUM_CHANGES', ({ postId, likeCount }) => change(`post ${postId}`, likeCount)),
      addEventListener('ISSUE_DETAIL_LIKE_CHANGES', ({ targetId, likeCount }) => change(`np ${targetId}`, likeCount)),
    ]
    return () => subscriptions.forEach((subscription) => subscription.remove())
  }, [setItems])
  return list
}
