import { useRef } from 'react'
import { leaveWhenInFront } from '@/app/navigation'
import { requireLogin } from '@/app/requireLogin'
import { usePreventDoubleClick } from '@/base/usePreventDoubleClick'
import { DVToast } from '@/components/widget/DVToast'
import { Loading } from '@/components/widget/Loading'
import { limitsOf } from '@/market/playTypes'
import type { PredictionType } from '@/market/types'
import { zozOzuvStore } from '@/market/ZozOzuvStore'
import { fetchIpData } from '@/net/deviceIdentity'
import { messageOf } from '@/net/diagnostics'
import { guessRequestOf } from './guessRules'

const PUBLISH_PAUSE_MS = 2000
const LEAVE_DELAY_MS = 50

type Publication = {
  screenKey: string
  issueId: string
  type: PredictionType
  picks: readonly string[]
  position: number
  onSubmitPost?: () => void
}

/** Publishes one guess at a time, and leaves the screen once it is out. */
export function usePublishGuess({ screenKey, onSubmitPost, ...bet }: Publication): () => void {
  const isSending = useRef(false)
  return usePreventDoubleClick(async () => {
    const { type, picks } = bet
    const { least, most } = limitsOf(type)
    if (picks.length === 0 || isSending.current || !requireLogin()) return
    if (picks.length < least || picks.length > most) return DVToast.toast(`最多选择${most}个, 最少选择${least}个`)
    isSending.current = true
    Loading.show('发布中')
    try {
      await zozOzuvStore.createPredictForGallery(guessRequestOf({ ...bet, fromIp: await fetchIpData() }))
      onSubmitPost?.()
      setTimeout(() => leaveWhenInFront(screenKey), LEAVE_DELAY_MS)
    } catch (failure) {
      DVToast.toast(messageOf(failure) || '发布失败')
    } finally {
      Loading.hide()
      isSending.current = false
    }
  }, PUBLISH_PAUSE_MS)
}
