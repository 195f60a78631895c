import { createSymbol } from './createSymbol'
import { palette } from './style'

export const Creation = createSymbol({
  lines: 'M14.36 13.63a2 2 0 0 0-.51.85l-.84 2.87a.5.5 0 0 0 .62.62l2.87-.84a2 2 0 0 0 .85-.51l4.01-4.01a1 1 0 0 0-3-3zM14.49 7.86A1 1 0 0 1 14 7V2M20 19.64V20a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V4a2 2 0 0 1 2-2h8a2.4 2.4 0 0 1 1.7.71l2.52 2.52M8 18h1',
  color: palette.inkSoft,
})
