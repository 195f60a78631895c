import { recordsOf } from '@/app/base/recordsOf'
import type { PredictionType } from './types'

/** The play types that a service sends. One without a name can't be chosen and is left out. */
export const readPlayTypes = (data: unknown): PredictionType[] =>
  recordsOf<PredictionType>(data)
    .filter(({ predictionTypeName }) => typeof predictionTypeName === 'string')
    .map((type) => ({
      ...type,
      optionList: Array.isArray(type.optionList) ? type.optionList.map(String) : undefined,
      children: type.children && readPlayTypes(type.children),
    }))
