import { createSymbol } from './createSymbol'
import { palette } from './style'

export const MyMedals = createSymbol({
  spot: palette.greenSoft,
  lines: 'M7.21 15 2.66 7.14a2 2 0 0 1 .13-2.2L4.4 2.8A2 2 0 0 1 6 2h12a2 2 0 0 1 1.6.8l1.6 2.14a2 2 0 0 1 .14 2.2L16.79 15M11 12 5.12 2.2M13 12l5.88-9.8M8 7h8M17 17a5 5 0 1 1-10 0 5 5 0 0 1 10 0M12 18v-2h-.5',
})
