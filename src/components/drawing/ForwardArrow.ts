import { createSymbol } from './createSymbol'

export const ForwardArrow = createSymbol({ lines: 'm9 19 7-7-7-7' })
