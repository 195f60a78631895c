import { createSymbol } from './createSymbol'

export const DownArrow = createSymbol({ lines: 'm5 9 7 7 7-7' })
