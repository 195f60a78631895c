// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const CheckInDone = createDrawing({
  box: [70, 112],
  layers: [
    { d: 'M15 1h40c7.7 0 14 6.3 14 14v82c0 7.7-6.3 14-14 14h-40c-7.7 0-14-6.3-14-14v-82c0-7.7 6.3-14 14-14z', fill: '#F1FEE6', stroke: '#BDEBB0', weight: 2 },
    { d: 'M58 38c0 12.7-10.3 23-23 23c-12.7 0-23-10.3-23-23c0-12.7 10.3-23 23-23c12.7 0 23 10.3 23 23z', fill: { fade: 'down', colors: ['#7FE08F', '#34B850'] } },
    { d: 'M52.5 38c0 9.7-7.8 17.5-17.5 17.5c-9.7 0-17.5-7.8-17.5-17.5c0-9.7 7.8-17.5 17.5-17.5c9.7 0 17.5 7.8 17.5 17.5z', stroke: '#FFFFFF', weight: 2, opacity: 0.6 },
    { d: 'M26.5 38.5l6 6l11.5-12', stroke: '#FFFFFF', weight: 5 },
  ],
})
