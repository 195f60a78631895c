import { createSymbol } from './createSymbol'
import { palette } from './style'

export const Feedback = createSymbol({
  spot: palette.greenSoft,
  lines: 'M22 17a2 2 0 0 1-2 2H6.83a2 2 0 0 0-1.41.59l-2.2 2.2A.71.71 0 0 1 2 21.29V5a2 2 0 0 1 2-2h16a2 2 0 0 1 2 2zM7 11h10M7 15h6M7 7h8',
})
