import { createSymbol } from './createSymbol'
import { palette } from './style'

export const ToBottom = createSymbol({ lines: 'M12 17V3M6 11l6 6 6-6M19 21H5', color: palette.green })
