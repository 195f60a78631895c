import { createSymbol } from './createSymbol'
import { palette } from './style'

export const ToolChest = createSymbol({
  spot: palette.greenSoft,
  lines: 'M16 12v4M16 6V4a2 2 0 0 0-2-2h-4a2 2 0 0 0-2 2v2M17 6a2 2 0 0 1 1.41.59l3 3A2 2 0 0 1 22 11v8a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2v-8a2 2 0 0 1 .59-1.41l3-3A2 2 0 0 1 7 6zM2 14h20M8 12v4',
})
