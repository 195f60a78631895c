// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const ChatRoomChoice = createDrawing({
  box: [600, 100],
  layers: [
    { d: 'M20 0h560c11 0 20 9 20 20v60c0 11-9 20-20 20h-560c-11 0-20-9-20-20v-60c0-11 9-20 20-20z', fill: { fade: 'across', colors: ['#6DB6FA', '#3B87E8'] } },
    { d: 'M114 50c0 24.3-19.7 44-44 44c-24.3 0-44-19.7-44-44c0-24.3 19.7-44 44-44c24.3 0 44 19.7 44 44z', fill: '#FFFFFF', opacity: 0.16 },
    { d: 'M560 50c0 16.6-13.4 30-30 30c-16.6 0-30-13.4-30-30c0-16.6 13.4-30 30-30c16.6 0 30 13.4 30 30z', fill: '#FFFFFF', opacity: 0.16 },
    { d: 'M78 46c0 2.2-1.8 4-4 4h-14.3c-1.1 0-2.1 .4-2.9 1.2l-4.4 4.4c-.4 .4-1 .5-1.5 .3c-.6-.2-.9-.8-.9-1.3v-20.6c0-2.2 1.8-4 4-4h20c2.2 0 4 1.8 4 4zM86 44c2.2 0 4 1.8 4 4v20.6c0 .5-.3 1.1-.9 1.3c-.5 .2-1.1 .1-1.5-.3l-4.4-4.4c-.8-.8-1.8-1.2-2.9-1.2h-14.3c-2.2 0-4-1.8-4-4v-2', stroke: '#FFFFFF', weight: 4 },
    { d: 'M525.7 58.5l8.5-8.5l-8.5-8.5', stroke: '#FFFFFF', weight: 2.8 },
  ],
})
