// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const SvgButtonPopularity = createDrawing({
  box: [234, 108],
  layers: [
    { d: 'M20 0h194c11 0 20 9 20 20v68c0 11-9 20-20 20h-194c-11 0-20-9-20-20v-68c0-11 9-20 20-20z', fill: { fade: 'across', colors: ['#FF9B63', '#F8584A'] } },
    { d: 'M0 76c60-24 130 24 234-10v22c0 11-9 20-20 20h-194c-11 0-20-9-20-20z', fill: '#FFFFFF', opacity: 0.16 },
    { d: 'M34.5 10.9c2.4 7.7 13.9 13.4 13.9 25.9c0 8-6.4 14.4-14.4 14.4c-8 0-14.4-6.4-14.4-14.4c0-6.7 3.8-9.6 5.3-14.9c2.9 1.5 4.3 3.9 4.8 6.3c3.8-4.4 5.3-10.6 4.8-17.3z', fill: { fade: 'down', colors: ['#FFA53A', '#F23F3F'] } },
    { d: 'M34.5 29.6c1.4 4.3 6.7 6.2 6.7 12.5c0 4-3.2 7.2-7.2 7.2c-4 0-7.2-3.2-7.2-7.2c0-4.8 5.8-6.7 7.7-12.5z', fill: { fade: 'down', colors: ['#FFF0A8', '#FFC93E'] } },
  ],
})
