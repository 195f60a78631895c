import { createSymbol } from './createSymbol'
import { palette } from './style'

export const Inviter = createSymbol({
  lines: 'M2 21a8 8 0 0 1 13.29-6M15 8a5 5 0 1 1-10 0 5 5 0 0 1 10 0M16 19l2 2 4-4',
  color: palette.inkSoft,
})
