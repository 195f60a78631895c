import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { domainSimpleStore } from '@/app/DomainSimpleStore'
import { lotteryStore } from '@/lottery/LotteryStore'
import type { DrawResult } from '@/lottery/types'

/**
 * The draw that the home card shows: the chosen lottery's newest one that the card has seen. Null
 * while a switch of the lottery is under way, undefined before the first draw.
 */
export function useShownDraw(): DrawResult | null | undefined {
  const { chosenDraw, choseLotteryType: code } = lotteryStore
  const [seen, setSeen] = useState({ code, draw: chosenDraw })
  if (chosenDraw && (chosenDraw !== seen.draw || code !== seen.code)) setSeen({ code, draw: chosenDraw })

  const siteId = domainSimpleStore.manageSiteId
  useFocusEffect(
    useCallback(() => {
      // A switch loads the draw by itself; a room that loaded its own lottery's leaves this to the card.
      const { chosenDraw: held, choseLotteryType: chosen } = lotteryStore
      if (siteId && chosen && !held) void lotteryStore.requestLotteryCurrentInfo(chosen, siteId)
    }, [siteId]),
  )

  if (chosenDraw) return chosenDraw
  if (!seen.draw) return undefined
  return seen.code === code ? seen.draw : null
}
