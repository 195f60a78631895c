import { createSymbol } from './createSymbol'
import { palette } from './style'

export const DrawBalls = createSymbol({
  lines: 'M15.5 9a6.5 6.5 0 1 1-13 0 6.5 6.5 0 0 1 13 0M8 7l1.5-1v6M18 11.2a5 5 0 1 1-6.8 6.8M16 16.5h.01',
  color: palette.inkSoft,
})
