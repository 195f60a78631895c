import { createSymbol } from './createSymbol'

export const MonochromeMark = createSymbol({ lines: 'M21 12a9 9 0 1 1-18 0 9 9 0 0 1 18 0', solid: 'M12 3a9 9 0 0 1 0 18z' })
