import { createDrawing } from './createDrawing'
import { palette } from './style'

export const createPublishButton = (lines: string) =>
  createDrawing({
    box: [92, 92],
    color: palette.green,
    layers: [
      { d: 'M88 48a42 42 0 1 1-84 0 42 42 0 0 1 84 0', fill: palette.ink, opacity: 0.12 },
      { d: 'M88 45a42 42 0 1 1-84 0 42 42 0 0 1 84 0', fill: 'currentColor' },
      { d: lines, stroke: palette.paper, at: [22, 21, 2] },
    ],
  })
