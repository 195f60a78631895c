import { limitsOf } from '@/market/playTypes'
import type { PredictionType } from '@/market/types'

/** The question of a campaign. Of two types with one code the later one counts. */
export const findType = (types: readonly PredictionType[], playTypeCode?: string): PredictionType | undefined =>
  types.findLast((type) => type.playTypeCode === playTypeCode)

/** Why the picks can't be sent, or an empty text. */
export function objectionTo(picks: readonly string[], type?: PredictionType): string {
  const { most, least } = limitsOf(type)
  if (picks.length === 0) return '请选择发布内容'
  return picks.length < least || picks.length > most ? `最多选择${most}个,最少选择${least}个` : ''
}
