import { useRef, useState } from 'react'
import { monthsBefore } from '@/base/dates'
import { now } from '@/platform/clock'

/** How far back a list of records goes; the key is the number of months. */
export const periods = [
  { key: '0', label: '全部' },
  { key: '1', label: '近一个月' },
  { key: '6', label: '近半年' },
  { key: '12', label: '近一个年' },
] as const

export type Period = (typeof periods)[number]['key']

/** The period of a tab; the others keep theirs. */
export function usePeriod(tab: string): [Period, (period: Period) => void] {
  const [chosen, setChosen] = useState<Record<string, Period>>({})
  return [chosen[tab] ?? '0', (period) => setChosen({ ...chosen, [tab]: period })]
}

/**
 * Gives the times of each page of a list, null without a period. The end stays for all pages, so that what comes
 * meanwhile moves no row.
 */
export function usePeriodTimes(period: Period): (page: number) => { begin: number; end: number } | null {
  const end = useRef(0)
  return (page) => {
    const current = now()
    if (page === 1) end.current = current
    return period === '0' ? null : { begin: monthsBefore(current, Number(period)), end: end.current }
  }
}
