import { createSymbol } from './createSymbol'

export const BackArrow = createSymbol({ lines: 'm15 19-7-7 7-7' })
