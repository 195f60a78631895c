import { wxsx } from '@/base/lotteryTables'
import { twoDigits } from '@/base/texts'
import { getBallColor, zodiacs } from '@/lottery/numberAttributes'
import type { BallColor, BallInfo } from '@/lottery/types'

export const UNDRAWN = '--'
export const UNDRAWN_CAPTION = '-/-'

/** Balls that arrive with these characters, each in its place, announce the day of the draw. */
const announced = Array.from('未开奖敬请关注')
const announcement = Array.from('开奖日敬请关注')

const isZero = (text: string): boolean => /^0+$/.test(text)

export const colorOfNumber = (text: string): BallColor => (/^\d+$/.test(text) && !isZero(text) ? getBallColor(text) : 'black')

/** `place` is the ball's place in a row that may announce the day of the draw. */
export function shownNumber(text: string, place?: number): string {
  if (isZero(text)) return '00'
  return (place !== undefined && text && text === announced[place] && announcement[place]) || text
}

export function shownCaption(number: string, caption: string): string {
  if (!isZero(number)) return caption
  return !caption || caption.includes('/') ? '无/无' : '无'
}

const pick = <T>(list: readonly T[]): T => list[Math.floor(Math.random() * list.length)]!

/** What a ball shows for a moment while its number is still to come. */
export const rollFace = (): { number: string; caption: string } => ({
  number: twoDigits(Math.floor(Math.random() * 50)),
  caption: `${pick(zodiacs)}/${pick(wxsx)}`,
})

/** Zodiac and element, as they stand below a ball. */
export const captionOf = ({ pet, ws }: BallInfo): string => `${pet}/${ws}`

/** The same for a draw that may still be going on: its missing balls get the caption that lets them roll. */
export const liveCaptionOf = ({ value, pet, ws }: BallInfo): string => value && `${pet || '-'}/${ws || '-'}`
