import { useState } from 'react'
import { leaveWhenInFront } from '@/app/navigation'
import { requireLogin } from '@/app/requireLogin'
import { usePagedList } from '@/base/usePagedList'
import { DVToast } from '@/components/widget/DVToast'
import { Loading } from '@/components/widget/Loading'
import { lotteryStore } from '@/lottery/LotteryStore'
import { limitsOf, togglePick } from '@/market/playTypes'
import type { Campaign } from '@/market/types'
import { zozOzuvStore } from '@/market/ZozOzuvStore'
import { Refusal } from '@/net/ask'
import { fetchIpData } from '@/net/deviceIdentity'
import { findType, objectionTo } from './picks'

/** Picking what comes in a campaign's next draw, and sending it. `screen` is the key of the screen's route. */
export function useEntry(screen: string, { campaignId = '', playTypeCode = '' }: Campaign) {
  const types = usePagedList(playTypeCode || null, async () => ({
    rows: await zozOzuvStore.requestPredictListWithParam({ bizFlag: 'p', gameType: lotteryStore.choseGameType?.gameType }),
    total: 0,
  }))
  const type = findType(types.items, playTypeCode)
  const { most } = limitsOf(type)
  const [picks, setPicks] = useState<readonly string[]>([])

  const submit = async () => {
    if (!requireLogin()) return
    const objection = objectionTo(picks, type)
    if (objection) return DVToast.toast(objection)
    Loading.show('发布中')
    try {
      const fromIp = await fetchIpData()
      await zozOzuvStore.createPredict({ bizFlag: 'p', bizId: campaignId, fromIp, playTypeCode, predict: [...picks] })
    } catch (failure) {
      return DVToast.toast((failure instanceof Refusal && failure.message.trim()) || '发布失败')
    } finally {
      Loading.hide()
    }
    leaveWhenInFront(screen)
  }

  return {
    types,
    type,
    most,
    picks,
    toggle: (option: string) => setPicks((current) => togglePick(current, option, most)),
    reset: () => setPicks([]),
    submit,
  }
}
