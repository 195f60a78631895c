import { createSymbol } from './createSymbol'
import { palette } from './style'

export const MyPurchases = createSymbol({
  spot: palette.greenSoft,
  lines: 'M16 10a4 4 0 0 1-8 0M3.1 6.03h17.79M3.4 5.47a2 2 0 0 0-.4 1.2V20a2 2 0 0 0 2 2h14a2 2 0 0 0 2-2V6.67a2 2 0 0 0-.4-1.2l-2-2.67A2 2 0 0 0 17 2H7a2 2 0 0 0-1.6.8z',
})
