import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import { userStore } from '@/app/UserStore'
import { useRecord } from '@/base/useRecord'
import { lotteryStore } from '@/lottery/LotteryStore'
import { useDrawEnd } from '@/market/useDrawEnd'
import { useFeatured } from '@/market/useFeatured'
import { zozOzuvStore } from '@/market/ZozOzuvStore'

/** Follows a value while the screen is in front. What changes elsewhere arrives with the way back. */
function useWhileFocused<Value>(value: Value): Value {
  const isFocused = useIsFocused()
  const [held, setHeld] = useState(value)
  if (!isFocused || held === value) return held
  setHeld(value)
  return value
}

/** The market of the chosen lottery as this user sees it. For observers. */
export function useMarket() {
  const gameType = useWhileFocused(lotteryStore.choseGameType?.gameType)
  const standing = useWhileFocused(`${gameType} ${userStore.userId} ${zozOzuvStore.applications}`)
  const info = useRecord(standing, () => zozOzuvStore.platformSwitchInfoRequest(gameType))
  useDrawEnd(info.refresh)
  const { list, ...reading } = useFeatured(String(gameType), gameType)
  const refresh = () => {
    info.refresh()
    list.refresh()
  }
  return { info, list: { ...list, refresh }, ...reading }
}
