import { reaction } from 'mobx'
import { useEffect, useRef } from 'react'
import { lotteryStore } from '@/lottery/LotteryStore'

/** The chosen lottery with its last draw, once all numbers of that are out. */
function finishedDraw(): string | null {
  const { chosenDraw, choseLotteryType } = lotteryStore
  const isOver = chosenDraw?.openCode.every(({ value }) => Number(value) > 0)
  return isOver ? `${choseLotteryType} ${chosenDraw?.issue}` : null
}

/** Runs after each draw of the chosen lottery: what was on sale for it is over. */
export function useDrawEnd(action: () => void): void {
  const newest = useRef(action)
  useEffect(() => {
    newest.current = action
  })
  useEffect(() => {
    const issues = new Map<string, string>()
    return reaction(
      finishedDraw,
      (draw) => {
        const [lottery = '', issue = ''] = draw?.split(' ') ?? []
        if (!issue) return
        const isNews = issues.has(lottery) && issues.get(lottery) !== issue
        issues.set(lottery, issue)
        if (isNews) newest.current()
      },
      { fireImmediately: true },
    )
  }, [])
}
