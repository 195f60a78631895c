// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const HotFlame = createDrawing({
  box: [44, 44],
  layers: [
    { d: 'M22.5 1.8c2.3 7.3 13.3 12.8 13.3 24.8c0 7.6-6.2 13.8-13.8 13.8c-7.6 0-13.8-6.2-13.8-13.8c0-6.4 3.7-9.2 5.1-14.3c2.7 1.4 4.1 3.7 4.6 6c3.6-4.1 5-10.1 4.6-16.5z', fill: { fade: 'down', colors: ['#FFA53A', '#F23F3F'] } },
    { d: 'M22.5 19.7c1.3 4.1 6.4 6 6.4 12c0 3.8-3.1 6.9-6.9 6.9c-3.8 0-6.9-3.1-6.9-6.9c0-4.6 5.5-6.5 7.4-12z', fill: { fade: 'down', colors: ['#FFF0A8', '#FFC93E'] } },
  ],
})
