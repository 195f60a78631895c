import type { Count, DiscoverFeedItem } from '@/base/records'
import { api } from '@/net/apiTable'
import { askRows, dataOf, Refusal } from '@/net/ask'
import { get } from '@/net/client'
import { urlPath } from '@/net/urlPath'

/** What the discover tab recommends. */
export class DiscoverRecommendStore {
  /** One ready-made document for each lottery. */
  async requestKvMyFindList(gameType: Count): Promise<DiscoverFeedItem[]> {
    const cards = dataOf(await get<DiscoverFeedItem[]>(api.kvMyFind.url + urlPath`${gameType}`))
    if (!Array.isArray(cards)) throw new Refusal('数据异常')
    return cards
  }

  requestMyFindList(page: number, size: number, gameType: Count): Promise<DiscoverFeedItem[]> {
    return askRows('myFindRequest', { page, size, gameType })
  }

  /** From those whom the user follows. */
  myAttentionListRequest(page: number, size: number, gameType: Count): Promise<DiscoverFeedItem[]> {
    return askRows('myAttentionListRequest', { page, size, gameType })
  }
}

export const discoverRecommendStore = new DiscoverRecommendStore()
