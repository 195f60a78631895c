import { createSymbol } from './createSymbol'
import { palette } from './style'

export const Humour = createSymbol({
  spot: palette.greenSoft,
  lines: 'M15 10V9M7.08 14.3a5.12 5.12 0 0 0 9.83 0 .24.24 0 0 0-.23-.3H7.32a.24.24 0 0 0-.23.3M9 10V9M22 12a10 10 0 1 1-20 0 10 10 0 0 1 20 0',
})
