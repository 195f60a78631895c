import { createSymbol } from './createSymbol'

export const CloseMark = createSymbol({ lines: 'm6 6 12 12M18 6 6 18' })
