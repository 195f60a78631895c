import { createSymbol } from './createSymbol'
import { palette } from './style'

export const CheckBoxOn = createSymbol({
  solid: 'M8 4h8a4 4 0 0 1 4 4v8a4 4 0 0 1-4 4H8a4 4 0 0 1-4-4V8a4 4 0 0 1 4-4z',
  marks: 'm8 12.5 2.8 2.8L16.2 9.5',
  color: palette.green,
})
