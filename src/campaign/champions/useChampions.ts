import { useState } from 'react'
import { usePagedList } from '@/base/usePagedList'
import { behind } from '@/campaign/behind'
import { yearOf } from '@/campaign/issues'
import { useCurrentDraw } from '@/campaign/useCurrentDraw'
import { lotteryStore } from '@/lottery/LotteryStore'
import { zozOzuvStore } from '@/market/ZozOzuvStore'

export type PickedIssue = { year: string; issue: string }

/** The champions of one issue, the last one unless the user picks another, or those who have published for the next one. For observers. */
export function useChampions() {
  const current = useCurrentDraw()
  const [picked, pickIssue] = useState<PickedIssue | null>(null)
  const [isNarrowed, setNarrowed] = useState(false)
  const gameType = lotteryStore.choseGameType?.gameType
  const draw = current.record

  const { issue: shownIssue, year: shownYear } = picked ?? {
    issue: draw?.currentIssue ?? '',
    year: yearOf(draw?.currentIssue ?? '', draw?.currentYear),
  }
  const issue = isNarrowed ? (draw?.nextCompleteIssue ?? '') : shownIssue
  const year = isNarrowed ? yearOf(issue, draw?.currentYear) : shownYear
  const rows = usePagedList(issue ? [gameType, year, issue, isNarrowed].join() : null, async () => ({
    rows: await zozOzuvStore.historicalChampionRequest({ year, issue, current: isNarrowed ? 'y' : 'n', gameType }),
    total: 0,
  }))

  const pick = (choice: PickedIssue) => {
    pickIssue(choice)
    setNarrowed(false)
  }
  return { draw, list: behind(current, rows, issue !== ''), shownIssue, shownYear, isNarrowed, setNarrowed, pick }
}
