import { createSymbol } from './createSymbol'
import { palette } from './style'

export const AiFormula = createSymbol({
  spot: palette.greenSoft,
  lines: 'M5 3h14a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2h-14a2 2 0 0 1-2-2v-14a2 2 0 0 1 2-2zM9 17c2 0 2.8-1 2.8-2.8V10c0-2 1-3.3 3.2-3M9 11.2h5.7',
})
