import { createSymbol } from './createSymbol'
import { palette } from './style'

export const Nickname = createSymbol({ lines: 'M17 8a5 5 0 1 1-10 0 5 5 0 0 1 10 0M20 21a8 8 0 0 0-16 0', color: palette.inkSoft })
