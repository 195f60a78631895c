import { createSymbol } from './createSymbol'

export const MoreDots = createSymbol({
  solid: 'M6 12a.6.6 0 1 1-1.2 0 .6.6 0 0 1 1.2 0M12.6 12a.6.6 0 1 1-1.2 0 .6.6 0 0 1 1.2 0M19.2 12a.6.6 0 1 1-1.2 0 .6.6 0 0 1 1.2 0',
})
