import type { PredictionType } from '@/market/types'

/** The question of a campaign. Of two types with one code the later one counts. */
export const findType = (types: readonly PredictionType[], playTypeCode?: string): PredictionType | undefined =>
  types.findLast((type) => type.playTypeCode === playTypeCode)

export const limitsOf = (type?: PredictionType) => ({ most: type?.maxCount || 1, least: type?.minCount || 1 })

/** A picked option goes, another one is added while there is room. */
export function togglePick(picks: readonly string[], option: string, most: number): readonly string[] {
  if (picks.includes(option)) return picks.filter((pick) => pick !== option)
  return picks.length < most ? [...picks, option] : picks
}

/** Why the picks can't be sent, or an empty text. */
export function objectionTo(picks: readonly string[], type?: PredictionType): string {
  const { most, least } = limitsOf(type)
  if (picks.length === 0) return '请选择发布内容'
  return picks.length < least || picks.length > most ? `最多选择${most}个,最少选择${least}个` : ''
}
