import { useState } from 'react'
import { userStore } from '@/app/UserStore'
import { useFreshList } from '@/base/useFreshList'
import type { Campaign, CampaignEntry } from '@/market/types'
import { zozOzuvStore } from '@/market/ZozOzuvStore'

const PAGE_SIZE = 10

/** A campaign with its entries, or with its winners once it has ended. For observers. */
export function useCampaign(campaignId: string, hasEnded: boolean) {
  const [campaign, setCampaign] = useState<Campaign | null>(null)
  const question = campaignId.trim() ? `${campaignId} ${userStore.userId}` : null
  const entries = useFreshList<CampaignEntry>(
    question,
    async (page) => {
      const query = { bizId: campaignId, page, size: PAGE_SIZE }
      const answer = await (hasEnded
        ? zozOzuvStore.getPredictResult(query)
        : zozOzuvStore.listPlayTypeForCampaignRequest({ bizFlag: 'p', ...query }))
      if (Array.isArray(answer?.list)) setCampaign(answer)
      return answer?.list
    },
    { size: PAGE_SIZE, idOf: ({ predictId }) => predictId },
  )
  return { campaign, entries }
}
