// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const MessageActivity = createDrawing({
  box: [120, 120],
  layers: [
    { d: 'M37.5 0h45c20.7 0 37.5 16.8 37.5 37.5v45c0 20.7-16.8 37.5-37.5 37.5h-45c-20.7 0-37.5-16.8-37.5-37.5v-45c0-20.7 16.8-37.5 37.5-37.5z', fill: { fade: 'down', colors: ['#FFF7DD', '#FFE7A8'] } },
    { d: 'M60 46c-9.9-19-24.7-17.3-23.1-8.3c1.7 7.5 14.9 8.3 23.1 8.3c8.3 0 21.5-.8 23.1-8.3c1.7-9-13.2-10.7-23.1 8.3', stroke: '#D98A1B', weight: 5.8 },
    { d: 'M39.4 56.7h41.2c3.2 0 5.8 2.6 5.8 5.8v24.7c0 3.2-2.6 5.8-5.8 5.8h-41.2c-3.2 0-5.8-2.6-5.8-5.8v-24.7c0-3.2 2.6-5.8 5.8-5.8z', fill: { fade: 'down', colors: ['#FF7A6E', '#E8404A'] } },
    { d: 'M33.6 45.2h52.8c2.7 0 5 2.2 5 4.9v5.8c0 2.7-2.3 4.9-5 4.9h-52.8c-2.7 0-4.9-2.2-4.9-4.9v-5.8c0-2.7 2.2-4.9 4.9-4.9z', fill: '#FF8B7E' },
    { d: 'M53.4 45.2h13.2v47.8h-13.2z', fill: { fade: 'down', colors: ['#FFD968', '#F2A93B'] } },
    { d: 'M28.7 59.2h62.7v2.5h-62.7z', fill: '#C42436', opacity: 0.25 },
  ],
})
