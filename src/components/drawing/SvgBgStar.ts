// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const SvgBgStar = createDrawing({
  box: [750, 350],
  layers: [
    { d: 'M0 0h750v350h-750z', fill: { fade: 'across', colors: ['#F3EEFF', '#CDBDF7'] } },
    { d: 'M840 168c0 132.5-107.5 240-240 240c-132.5 0-240-107.5-240-240c0-132.5 107.5-240 240-240c132.5 0 240 107.5 240 240z', fill: '#FFFFFF', opacity: 0.22 },
    { d: 'M768 168c0 92.8-75.2 168-168 168c-92.8 0-168-75.2-168-168c0-92.8 75.2-168 168-168c92.8 0 168 75.2 168 168z', fill: '#FFFFFF', opacity: 0.22 },
    { d: 'M700 168c0 55.2-44.8 100-100 100c-55.2 0-100-44.8-100-100c0-55.2 44.8-100 100-100c55.2 0 100 44.8 100 100z', fill: '#FFFFFF', opacity: 0.22 },
    { d: 'M600 80l23.6 47.6l52.4 7.6l-38 37.2l9 52.4l-47-24.8l-47 24.8l9-52.4l-38-37.2l52.4-7.6z', fill: { fade: 'down', colors: ['#FFE58A', '#F7B23E'] }, round: 19.2 },
    { d: 'M504 210l7.6 15.4l17.2 2.6l-12.4 12l2.8 17l-15.2-8l-15.2 8l2.8-17l-12.4-12l17.2-2.6z', fill: '#FFFFFF', round: 6.2 },
    { d: 'M692 64l5.8 12l13.2 1.8l-9.4 9.2l2.2 13.2l-11.8-6.2l-11.8 6.2l2.2-13.2l-9.4-9.2l13.2-1.8z', fill: '#FFFFFF', round: 4.8 },
    { d: 'M0 316c180-40 420 36 750-16v50h-750z', fill: '#FFFFFF', opacity: 0.4 },
  ],
})
