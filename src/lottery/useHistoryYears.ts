import { useCallback, useState } from 'react'
import { useReturn } from '@/base/useReturn'
import { api } from '@/net/apiTable'
import { readData } from '@/net/drawRequests'
import { recentYears, thisYear } from './drawYears'
import { lotteryStore } from './LotteryStore'

type StartYearRecord = { gameTypeCode: string; startYear: number }

/** Years with draws of the chosen lottery, newest first. Empty until known. */
export function useHistoryYears(): string[] {
  const [years, setYears] = useState<string[]>([])
  // A year may have begun since the screen was opened.
  useReturn(useCallback(() => void readYears().then(setYears), []))
  return years
}

async function readYears(): Promise<string[]> {
  const records: unknown = await readData(api.historyStartYearRequest.url)
  if (!Array.isArray(records)) return recentYears()
  const first = Number(
    (records as (StartYearRecord | null)[]).find((record) => record?.gameTypeCode === lotteryStore.choseLotteryType)?.startYear,
  )
  const last = thisYear()
  // A first year from before the lotteries began would be a fault of the service.
  return first > 1900 ? Array.from({ length: Math.max(0, last - first + 1) }, (_, age) => String(last - age)) : []
}
