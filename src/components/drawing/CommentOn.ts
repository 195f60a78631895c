import { createSymbol } from './createSymbol'
import { palette } from './style'

export const CommentOn = createSymbol({
  solid: 'M2.99 16.34a2 2 0 0 1 .09 1.17l-1.06 3.29a1 1 0 0 0 1.24 1.17l3.41-1a2 2 0 0 1 1.1.09 10 10 0 1 0-4.78-4.72',
  marks: 'M8 12h.01M12 12h.01M16 12h.01',
  color: palette.green,
})
