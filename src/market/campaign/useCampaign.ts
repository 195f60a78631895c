import { useState } from 'react'
import { useFreshList } from '@/base/useFreshList'
import type { Campaign, CampaignEntry } from '@/market/types'
import { zozOzuvStore } from '@/market/ZozOzuvStore'

const PAGE_SIZE = 10

/** A campaign with its entries, or with its winners once it has ended. */
export function useCampaign(campaignId: string, hasEnded: boolean) {
  const [campaign, setCampaign] = useState<Campaign | null>(null)
  const entries = useFreshList<CampaignEntry>(
    campaignId,
    async (page) => {
      if (!campaignId.trim()) return []
      const query = { bizId: campaignId, page, size: PAGE_SIZE }
      const answer = await (hasEnded
        ? zozOzuvStore.getPredictResult(query)
        : zozOzuvStore.listPlayTypeForCampaignRequest({ bizFlag: 'p', ...query }))
      // An ended campaign may have no results yet.
      const list = answer?.list ?? (answer && hasEnded ? [] : null)
      if (Array.isArray(list)) setCampaign(answer)
      return list
    },
    { size: PAGE_SIZE, idOf: ({ predictId }) => predictId },
  )
  return { campaign, entries }
}
