// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const CheckInStreak = createDrawing({
  box: [70, 112],
  layers: [
    { d: 'M15 1h40c7.7 0 14 6.3 14 14v82c0 7.7-6.3 14-14 14h-40c-7.7 0-14-6.3-14-14v-82c0-7.7 6.3-14 14-14z', fill: { fade: 'down', colors: ['#FFA27A', '#F8584A'] }, stroke: '#F8584A', weight: 2 },
    { d: 'M35 28.8c-6.5-12.4-16.2-11.3-15.1-5.4c1.1 4.9 9.7 5.4 15.1 5.4c5.4 0 14-.5 15.1-5.4c1.1-5.9-8.6-7-15.1 5.4', stroke: '#D98A1B', weight: 3.8 },
    { d: 'M21.5 35.8h27c2.1 0 3.8 1.7 3.8 3.8v16.2c0 2.1-1.7 3.8-3.8 3.8h-27c-2.1 0-3.8-1.7-3.8-3.8v-16.2c0-2.1 1.7-3.8 3.8-3.8z', fill: { fade: 'down', colors: ['#FF7A6E', '#E8404A'] } },
    { d: 'M17.7 28.3h34.6c1.8 0 3.2 1.4 3.2 3.2v3.8c0 1.8-1.4 3.2-3.2 3.2h-34.6c-1.8 0-3.2-1.4-3.2-3.2v-3.8c0-1.8 1.4-3.2 3.2-3.2z', fill: '#FF8B7E' },
    { d: 'M30.7 28.3h8.6v31.3h-8.6z', fill: { fade: 'down', colors: ['#FFD968', '#F2A93B'] } },
    { d: 'M14.5 37.5h41v1.6h-41z', fill: '#C42436', opacity: 0.25 },
  ],
})
