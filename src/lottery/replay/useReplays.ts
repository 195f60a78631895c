import { usePagedList } from '@/app/base/usePagedList'
import { DVToast } from '@/components/widget/DVToast'
import { lotteryStore } from '@/lottery/LotteryStore'
import { requestReplays, type ReplayVideoRecord } from '@/lottery/replays'
import { orElse } from '@/net/diagnostics'

const PAGE_SIZE = 20

/** All replays of a lottery, newest first. */
export const useReplays = (code: string | null) =>
  usePagedList<ReplayVideoRecord>(
    code,
    async (page) => {
      const gameType = lotteryStore.findLotteryCreateData('gameTypeCode', code)?.gameType
      const reply = await orElse('useReplays', null, () => requestReplays({ page, size: PAGE_SIZE, gameType }))
      const list = reply?.success ? reply.data?.list : undefined
      if (!Array.isArray(list) && code === lotteryStore.choseLotteryType) DVToast.toast('加载失败，请重试')
      return list
    },
    PAGE_SIZE,
  )
