// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const SvgButtonFans = createDrawing({
  box: [234, 108],
  layers: [
    { d: 'M20 0h194c11 0 20 9 20 20v68c0 11-9 20-20 20h-194c-11 0-20-9-20-20v-68c0-11 9-20 20-20z', fill: { fade: 'across', colors: ['#FF8FB0', '#F5487C'] } },
    { d: 'M0 76c60-24 130 24 234-10v22c0 11-9 20-20 20h-194c-11 0-20-9-20-20z', fill: '#FFFFFF', opacity: 0.16 },
    { d: 'M22.5 12.8h17.3c2.1 0 3.8 1.7 3.8 3.8v24c0 2.2-1.7 3.9-3.8 3.9h-17.3c-2.1 0-3.9-1.7-3.9-3.9v-24c0-2.1 1.8-3.8 3.9-3.8z', fill: { fade: 'down', colors: ['#7CC0FF', '#3B87E8'] } },
    { d: 'M27.3 17.6h18.2c2.1 0 3.9 1.7 3.9 3.8v25c0 2.1-1.8 3.8-3.9 3.8h-18.2c-2.1 0-3.9-1.7-3.9-3.8v-25c0-2.1 1.8-3.8 3.9-3.8z', fill: '#FFFFFF', stroke: '#CBD5DF', weight: 1.2 },
    { d: 'M36.4 24.1c2.4-3.9 8.6-2.4 8.6 2.4c0 4.3-4.8 7.2-8.6 10.1c-3.8-2.9-8.6-5.8-8.6-10.1c0-4.8 6.2-6.3 8.6-2.4z', fill: { fade: 'down', colors: ['#FF7A6E', '#E8404A'] } },
    { d: 'M28.2 43.5h16.4', stroke: '#CBD5DF', weight: 2.2 },
  ],
})
