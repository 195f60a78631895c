import { createSymbol } from './createSymbol'

export const Share = createSymbol({
  lines: 'M21 5a3 3 0 1 1-6 0 3 3 0 0 1 6 0M9 12a3 3 0 1 1-6 0 3 3 0 0 1 6 0M21 19a3 3 0 1 1-6 0 3 3 0 0 1 6 0M8.59 13.51L15.42 17.49M15.41 6.51L8.59 10.49',
})
