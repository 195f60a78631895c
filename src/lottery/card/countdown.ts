import { useEffect, useReducer } from 'react'
import { twoDigits } from '@/base/texts'
import { now } from '@/platform/clock'

const SECOND = 1000
const MINUTE = 60 * SECOND
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR

const NO_TIME = '--:--:--'

const clockText = (ms: number): string =>
  [ms / HOUR, (ms % HOUR) / MINUTE, (ms % MINUTE) / SECOND].map((part) => twoDigits(Math.floor(part))).join(':')

/** For the cards of one issue: days apart, and an end. */
export function formatCountdown(ms: number): string {
  if (Number.isNaN(ms)) return NO_TIME
  if (ms <= 0) return '已开奖'
  const days = Math.floor(ms / DAY)
  return `${days > 0 ? `${days}天` : ''}${clockText(ms % DAY)}`
}

const noRest = () => 0

/** Milliseconds left. Redraws its component as each second ends, until none is left; not while `findRest` gives a time to wait. */
export function useTimeLeft(target: number, findRest = noRest): number {
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  const left = target - now()
  useEffect(() => {
    if (!(left > 0)) return
    const timer = setTimeout(redraw, findRest() || (left % SECOND) + 1)
    return () => clearTimeout(timer)
  })
  return left
}

/** For the home card: hours go on above 24, and the end is 00:00:00. `target` may come in epoch seconds. */
export function useCountdown(target: number | undefined, findRest?: () => number): string {
  const left = useTimeLeft(target ? target * (target < 1e12 ? SECOND : 1) : NaN, findRest)
  return Number.isNaN(left) ? NO_TIME : clockText(Math.max(0, left))
}
