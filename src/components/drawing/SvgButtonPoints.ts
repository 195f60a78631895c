// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const SvgButtonPoints = createDrawing({
  box: [234, 108],
  layers: [
    { d: 'M20 0h194c11 0 20 9 20 20v68c0 11-9 20-20 20h-194c-11 0-20-9-20-20v-68c0-11 9-20 20-20z', fill: { fade: 'across', colors: ['#FFC35C', '#F5932B'] } },
    { d: 'M0 76c60-24 130 24 234-10v22c0 11-9 20-20 20h-194c-11 0-20-9-20-20z', fill: '#FFFFFF', opacity: 0.16 },
    { d: 'M23.4 18.6h-6.7c-.9 8.6 3.9 13.4 9.6 13.9M44.6 18.6h6.7c.9 8.6-3.9 13.4-9.6 13.9', stroke: '#D98A1B', weight: 3.1 },
    { d: 'M22 13.3h24v11.5c0 8.6-5.3 13.4-12 13.4c-6.7 0-12-4.8-12-13.4z', fill: { fade: 'down', colors: ['#FFD968', '#F2A93B'] } },
    { d: 'M31.6 36.8h4.8l1.4 8.6h-7.6z', fill: '#D98A1B' },
    { d: 'M26.3 45h15.4c1.3 0 2.4 1 2.4 2.4v1.4c0 1.3-1.1 2.4-2.4 2.4h-15.4c-1.3 0-2.4-1.1-2.4-2.4v-1.4c0-1.4 1.1-2.4 2.4-2.4z', fill: { fade: 'down', colors: ['#FF7A6E', '#E8404A'] } },
    { d: 'M34 19l1.5 3.2l3.5 .5l-2.5 2.4l.6 3.5l-3.1-1.6l-3.1 1.6l.6-3.5l-2.5-2.4l3.5-.5z', fill: '#FFFFFF', round: 1.3 },
  ],
})
