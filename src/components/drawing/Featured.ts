import { createDrawing } from './createDrawing'
import { palette } from './style'

export const Featured = createDrawing({
  box: [24, 24],
  naturalWidth: 44,
  color: palette.gold,
  layers: [
    { d: 'M3.85 8.62a4 4 0 0 1 4.78-4.77 4 4 0 0 1 6.74 0 4 4 0 0 1 4.78 4.78 4 4 0 0 1 0 6.74 4 4 0 0 1-4.77 4.78 4 4 0 0 1-6.75 0 4 4 0 0 1-4.78-4.77 4 4 0 0 1 0-6.76', fill: 'currentColor', round: 1.75 },
    { d: 'm12 7.7 1.35 2.75 3.05.45-2.2 2.15.52 3.05L12 14.65 9.28 16.1l.52-3.05-2.2-2.15 3.05-.45z', fill: palette.paper, round: 1 },
  ],
})
