import { createSymbol } from './createSymbol'

export const MenuLines = createSymbol({ lines: 'M4 6h16M4 12h16M4 18h10' })
