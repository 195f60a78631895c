import type { ApiResponse } from '@/net/apiResponse'
import { request } from '@/net/client'

/** The film of one draw. */
export type ReplayVideoRecord = {
  id: string | number
  /** With the year in front. */
  issue: string
  videoTitle: string
  /** On the picture host. */
  videoPath: string
  /** Six numbers, then the special one, joined by commas. */
  openCode: string
}

/** The lotteries whose draws are filmed. */
export const isFilmed = (code: string | null): boolean => code === 'a6' || code === 'hk6'

type ReplayQuery = { page: number; size: number; gameType?: number; issue?: string }

export const requestReplays = (query: ReplayQuery): Promise<ApiResponse<{ list?: ReplayVideoRecord[] }>> =>
  request('a6LotteryHistoryVideoListNew', query)
