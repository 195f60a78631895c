import { createSymbol } from './createSymbol'
import { palette } from './style'

export const CheckBoxOff = createSymbol({ lines: 'M8 4h8a4 4 0 0 1 4 4v8a4 4 0 0 1-4 4H8a4 4 0 0 1-4-4V8a4 4 0 0 1 4-4z', color: palette.inkFaint })
