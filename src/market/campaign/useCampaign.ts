import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { userStore } from '@/app/UserStore'
import { usePagedList } from '@/base/usePagedList'
import { outcomeOf } from '@/market/outcomeOf'
import type { Campaign, CampaignEntry } from '@/market/types'
import { zozOzuvStore } from '@/market/ZozOzuvStore'

const PAGE_SIZE = 10

/** A campaign with its entries, or with its winners once it has ended. For observers. */
export function useCampaign(campaignId: string, hasEnded: boolean) {
  const [campaign, setCampaign] = useState<Campaign | null>(null)
  const question = campaignId.trim() ? `${campaignId} ${userStore.userId}` : null
  const entries = usePagedList<CampaignEntry>(
    question,
    async (page) => {
      const query = { bizId: campaignId, page, size: PAGE_SIZE }
      const answer = await outcomeOf<Campaign | undefined>((callback) =>
        hasEnded
          ? zozOzuvStore.getPredictResult(query, callback)
          : zozOzuvStore.listPlayTypeForCampaignRequest({ bizFlag: 'p', ...query }, callback),
      )
      if (Array.isArray(answer?.list)) setCampaign(answer)
      return answer?.list
    },
    PAGE_SIZE,
  )
  // An entry may have been sent meanwhile.
  const { refresh } = entries
  useFocusEffect(useCallback(() => refresh(), [refresh]))
  return { campaign, entries }
}
