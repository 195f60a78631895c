import { createSymbol } from './createSymbol'
import { palette } from './style'

export const InviteFriends = createSymbol({
  spot: palette.greenSoft,
  lines: 'M2 21a8 8 0 0 1 13.29-6M15 8a5 5 0 1 1-10 0 5 5 0 0 1 10 0M19 16v6M22 19h-6',
})
