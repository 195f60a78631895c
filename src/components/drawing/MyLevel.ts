import { createSymbol } from './createSymbol'
import { palette } from './style'

export const MyLevel = createSymbol({
  spot: palette.greenSoft,
  lines: 'M11.56 3.27a.5.5 0 0 1 .88 0L15.39 8.87a1 1 0 0 0 1.52.29L21.18 5.5a.5.5 0 0 1 .8.52l-2.83 10.25a1 1 0 0 1-.96.73H5.81a1 1 0 0 1-.96-.73L2.02 6.02a.5.5 0 0 1 .8-.52l4.28 3.66a1 1 0 0 0 1.52-.29zM5 21h14',
})
