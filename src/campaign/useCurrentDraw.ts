import { zozozuvArticleDetailStore } from '@/app/ZozozuvArticleDetailStore'
import { useRecord } from '@/base/useRecord'
import { lotteryStore } from '@/lottery/LotteryStore'
import { useDrawEnd } from '@/market/useDrawEnd'

/** The chosen lottery's last draw and the next one. For observers. */
export function useCurrentDraw() {
  const code = lotteryStore.choseGameType?.gameTypeCode
  const draw = useRecord(code ?? null, async () => (code ? zozozuvArticleDetailStore.requestCurrentLottery(code) : null))
  useDrawEnd(draw.refresh)
  return draw
}
