import { compareShallow } from 'mobx'
import type { BallInfo, DrawResult } from './types'

const placeholder = (value: string): BallInfo => ({ value, pet: '', ws: '', color: 'black', isValid: false })

/** Stands in for a draw of which no number is known. */
const waitingRow = ['敬', '请', '期', '待', '开', '奖', '--'].map(placeholder)

/** An answer that no adapter could read arrives as the service sent it, its numbers as one text. */
export const isDraw = (data: unknown): data is DrawResult => Array.isArray((data as DrawResult | null | undefined)?.openCode)

const isDrawn = ({ value }: BallInfo): boolean => Boolean(Number(value))

export const hasDrawnBall = (draw: DrawResult): boolean => draw.openCode.some(isDrawn)

export function markMissingBalls(draw: DrawResult): DrawResult {
  if (!hasDrawnBall(draw)) return { ...draw, openCode: waitingRow }
  const openCode = draw.openCode.map((ball): BallInfo =>
    isDrawn(ball) ? { ...ball, isValid: true } : { ...ball, value: '--', color: 'black', isValid: false },
  )
  return { ...draw, openCode }
}

const liveFields = ['year', 'issue', 'openTime', 'nextTime', 'nextIssue'] as const

/**
 * Takes over what the live draw tells. Whatever stays the same stays the same object, up to the whole
 * draw, so that a new ball redraws that ball and an answer without news redraws nothing.
 */
export function mergeLiveDraw(held: DrawResult, live: DrawResult): DrawResult {
  const news = Object.fromEntries(liveFields.filter((field) => live[field]).map((field) => [field, live[field]]))
  const balls = live.openCode.map((ball, place) => {
    const heldBall = held.openCode[place]
    return heldBall && compareShallow(heldBall, ball) ? heldBall : ball
  })
  const openCode = compareShallow(held.openCode, balls) ? held.openCode : balls
  const merged = { ...held, ...news, openCode }
  return compareShallow(held, merged) ? held : merged
}

/** A number is still missing, or the next draw has been due. */
export const isBehind = ({ openCode, nextTime }: DrawResult, time: number): boolean =>
  openCode.some(({ value }) => value === '--') || (nextTime || Infinity) <= time
