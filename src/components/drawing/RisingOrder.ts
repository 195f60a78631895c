import { createSymbol } from './createSymbol'
import { palette } from './style'

export const RisingOrder = createSymbol({ lines: 'M3 8l4-4 4 4M7 4v16M11 12h4M11 16h7M11 20h10', color: palette.green })
