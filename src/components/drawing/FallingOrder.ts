import { createSymbol } from './createSymbol'
import { palette } from './style'

export const FallingOrder = createSymbol({ lines: 'M3 16l4 4 4-4M7 20V4M11 4h10M11 8h7M11 12h4', color: palette.green })
