import { createDrawing } from './createDrawing'
import type { Layer } from './LayerShape'
import { drawingStyle, palette } from './style'

interface SymbolShape {
  /** Colour of a soft spot behind the symbol. */
  spot?: string
  solid?: string
  lines?: string
  /** White lines on the solid part. */
  marks?: string
  color?: string
}

/** A general symbol in one colour, on the common grid. */
export function createSymbol({ spot, solid, lines, marks, color }: SymbolShape) {
  const layers: Layer[] = []
  if (spot) layers.push({ d: 'M23 14.5a8 8 0 1 1-16 0 8 8 0 0 1 16 0', fill: spot })
  if (solid) layers.push({ d: solid, fill: 'currentColor', round: drawingStyle.line })
  if (lines) layers.push({ d: lines, stroke: 'currentColor' })
  if (marks) layers.push({ d: marks, stroke: palette.paper })
  return createDrawing({ box: [drawingStyle.grid, drawingStyle.grid], layers, color, naturalWidth: 44 })
}
