import { recordsOf } from '@/base/recordsOf'
import type { PredictionType } from './types'

/** The play types that a service sends. One without a name, or with limits that are none, can't be chosen and is left out. */
export const readPlayTypes = (data: unknown): PredictionType[] =>
  recordsOf<PredictionType>(data, 'playTypeCode', 'minCount', 'maxCount', 'minScore', 'maxScore')
    .filter(({ predictionTypeName }) => typeof predictionTypeName === 'string')
    .map((type) => ({
      ...type,
      optionList: Array.isArray(type.optionList) ? type.optionList.map(String) : undefined,
      children: type.children ? readPlayTypes(type.children) : undefined,
    }))
