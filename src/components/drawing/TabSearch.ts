import { createDrawing } from './createDrawing'
import { palette } from './style'

export const TabSearch = createDrawing({
  box: [80, 80],
  layers: [
    { d: 'M80 40a40 40 0 1 1-80 0 40 40 0 0 1 80 0', fill: palette.green },
    { d: 'M18.5 11a7.5 7.5 0 1 1-15 0 7.5 7.5 0 0 1 15 0M21 21l-4.7-4.7', stroke: palette.paper, at: [16, 16, 2] },
  ],
})
