import { usePagedList } from '@/base/usePagedList'
import type { ReplayVideoRecord } from '@/live/replays'
import { lotteryStore } from '@/lottery/LotteryStore'
import { askRows } from '@/net/ask'

const PAGE_SIZE = 20

/** All replays of a lottery, newest first. */
export const useReplays = (code: string | null) =>
  usePagedList(
    code,
    (page) => {
      const gameType = lotteryStore.findLotteryCreateData('gameTypeCode', code)?.gameType
      return askRows<ReplayVideoRecord>('a6LotteryHistoryVideoListNew', { page, size: PAGE_SIZE, gameType })
    },
    PAGE_SIZE,
  )
