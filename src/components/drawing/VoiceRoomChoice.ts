// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const VoiceRoomChoice = createDrawing({
  box: [600, 100],
  layers: [
    { d: 'M20 0h560c11 0 20 9 20 20v60c0 11-9 20-20 20h-560c-11 0-20-9-20-20v-60c0-11 9-20 20-20z', fill: { fade: 'across', colors: ['#5FD97C', '#24A847'] } },
    { d: 'M114 50c0 24.3-19.7 44-44 44c-24.3 0-44-19.7-44-44c0-24.3 19.7-44 44-44c24.3 0 44 19.7 44 44z', fill: '#FFFFFF', opacity: 0.16 },
    { d: 'M560 50c0 16.6-13.4 30-30 30c-16.6 0-30-13.4-30-30c0-16.6 13.4-30 30-30c16.6 0 30 13.4 30 30z', fill: '#FFFFFF', opacity: 0.16 },
    { d: 'M70 64v6M84 46v4c0 7.7-6.3 14-14 14c-7.7 0-14-6.3-14-14v-4M70 30c3.3 0 6 2.7 6 6v14c0 3.3-2.7 6-6 6c-3.3 0-6-2.7-6-6v-14c0-3.3 2.7-6 6-6z', stroke: '#FFFFFF', weight: 4 },
    { d: 'M525.7 58.5l8.5-8.5l-8.5-8.5', stroke: '#FFFFFF', weight: 2.8 },
  ],
})
