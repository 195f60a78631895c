import { createDrawing } from './createDrawing'

export const ColourMark = createDrawing({
  box: [24, 24],
  naturalWidth: 44,
  layers: [
    { d: 'M17.5 8.5a5.5 5.5 0 1 1-11 0 5.5 5.5 0 0 1 11 0', fill: '#FF5A5F' },
    { d: 'M14 15a5.5 5.5 0 1 1-11 0 5.5 5.5 0 0 1 11 0', fill: '#34C759', opacity: 0.85 },
    { d: 'M21 15a5.5 5.5 0 1 1-11 0 5.5 5.5 0 0 1 11 0', fill: '#3B87E8', opacity: 0.85 },
  ],
})
