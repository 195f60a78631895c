import { createDrawing } from './createDrawing'
import { palette } from './style'

export const PlayMark = createDrawing({
  box: [60, 60],
  layers: [
    { d: 'M57.5 30a27.5 27.5 0 1 1-55 0 27.5 27.5 0 0 1 55 0', fill: '#000000', opacity: 0.35 },
    { d: 'M57.5 30a27.5 27.5 0 1 1-55 0 27.5 27.5 0 0 1 55 0', stroke: palette.paper, weight: 3 },
    { d: 'M24 20.5v19l16-9.5z', fill: palette.paper, round: 4 },
  ],
})
