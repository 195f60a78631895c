import { createSymbol } from './createSymbol'

export const PlusSign = createSymbol({ lines: 'M5 12h14M12 5v14' })
