import { createSymbol } from './createSymbol'
import { palette } from './style'

export const PickerSign = createSymbol({ lines: 'M7 15l5 5 5-5M7 9l5-5 5 5', color: palette.inkSoft })
