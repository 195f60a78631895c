import { recordsOf } from '@/base/recordsOf'
import { textOf } from '@/base/texts'
import type { PredictionType } from './types'

/** The play types that a service sends. One without a name, or with limits that are none, can't be chosen and is left out. */
export const readPlayTypes = (data: unknown): PredictionType[] =>
  recordsOf<PredictionType>(data, 'playTypeCode', 'minCount', 'maxCount', 'minScore', 'maxScore')
    .filter(({ predictionTypeName }) => typeof predictionTypeName === 'string')
    .map((type) => ({
      ...type,
      optionList: Array.isArray(type.optionList) ? type.optionList.map(textOf).filter(Boolean) : undefined,
      children: type.children ? readPlayTypes(type.children) : undefined,
    }))

/** How many values a question takes. Services leave out what is 1. */
export const limitsOf = (type?: PredictionType) => ({ least: type?.minCount || 1, most: type?.maxCount || 1 })

/** A picked option goes, another one is added while there is room. */
export function togglePick(picks: readonly string[], option: string, most: number): readonly string[] {
  if (picks.includes(option)) return picks.filter((pick) => pick !== option)
  return picks.length < most ? [...picks, option] : picks
}
