import { createSymbol } from './createSymbol'

export const PlusCircle = createSymbol({ lines: 'M21 12a9 9 0 1 1-18 0 9 9 0 0 1 18 0M8 12h8M12 8v8' })
