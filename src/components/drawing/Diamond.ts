import { createSymbol } from './createSymbol'
import { palette } from './style'

export const Diamond = createSymbol({
  solid: 'M17 4H7a2 2 0 0 0-1.6.800l-2.6 3.5a2 2 0 0 0 0 2.4l7.6 9.5a2 2 0 0 0 3.2 0l7.6-9.5a2 2 0 0 0 0-2.4l-2.6-3.5A2 2 0 0 0 17 4z',
  marks: 'M3.5 9.5h17M12 19 8.5 9.5 10.5 5M12 19l3.5-9.5L13.5 5',
  color: palette.blue,
})
