import { createSymbol } from './createSymbol'
import { palette } from './style'

export const Eye = createSymbol({
  lines: 'M2.06 12.35a1 1 0 0 1 0-.7 10.75 10.75 0 0 1 19.88 0 1 1 0 0 1 0 .7 10.75 10.75 0 0 1-19.88 0M15 12a3 3 0 1 1-6 0 3 3 0 0 1 6 0',
  color: palette.inkSoft,
})
