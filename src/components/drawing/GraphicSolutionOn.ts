import { createSymbol } from './createSymbol'
import { palette } from './style'

export const GraphicSolutionOn = createSymbol({
  solid: 'M5 3h14a2 2 0 0 1 2 2v14a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2z',
  marks: 'M10.5 9a1.5 1.5 0 1 1-3 0 1.5 1.5 0 0 1 3 0M20 14l-2.09-2.09a2 2 0 0 0-2.83 0L7 20',
  color: palette.green,
})
