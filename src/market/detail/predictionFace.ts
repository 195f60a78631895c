import type { BallColor, Count } from '@/base/records'
import { getBallColor } from '@/lottery/numberAttributes'
import type { PredictionDetail } from '@/market/types'

type Pick = NonNullable<PredictionDetail['predictIsHit']>[number]

const colourWords: Record<string, BallColor> = { 红: 'red', 蓝: 'blue', 绿: 'green' }

const isNumberOfDraw = (text: string): boolean => /^(0[1-9]|[1-4]\d)$/.test(text)

/** Only what came true is coloured. */
export function colourOfPick({ value, isHit }: Pick): BallColor {
  if (isHit !== true && isHit !== 'y') return 'black'
  return isNumberOfDraw(value) ? getBallColor(value) : (colourWords[value] ?? 'green')
}

/** A drawn number as it stands on its ball. */
export const faceOfNumber = (num: Count | undefined): { text: string; colour: BallColor } => {
  const text = String(num ?? '')
  const shown = /^\d$/.test(text) ? `0${text}` : text
  return { text: shown, colour: isNumberOfDraw(shown) ? getBallColor(shown) : 'black' }
}

/** An issue without its year, three digits at least: "2025003" is "003". */
export const shortPeriod = (period: Count | undefined): string =>
  String(period ?? '')
    .replace(/^\d{4}/, '')
    .padStart(3, '0')
