import { createSymbol } from './createSymbol'
import { palette } from './style'

export const Album = createSymbol({
  lines: 'M22 11l-1.3-1.3a2.4 2.4 0 0 0-3.41 0L11 16M4 8a2 2 0 0 0-2 2v10a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2M14 7a1 1 0 1 1-2 0 1 1 0 0 1 2 0M10 2h10a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2h-10a2 2 0 0 1-2-2v-10a2 2 0 0 1 2-2z',
  color: palette.inkSoft,
})
