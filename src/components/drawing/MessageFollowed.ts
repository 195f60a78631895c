// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const MessageFollowed = createDrawing({
  box: [120, 120],
  layers: [
    { d: 'M37.5 0h45c20.7 0 37.5 16.8 37.5 37.5v45c0 20.7-16.8 37.5-37.5 37.5h-45c-20.7 0-37.5-16.8-37.5-37.5v-45c0-20.7 16.8-37.5 37.5-37.5z', fill: { fade: 'down', colors: ['#E9F5FF', '#CBE6FF'] } },
    { d: 'M70 45c0 9.7-7.8 17.5-17.5 17.5c-9.7 0-17.5-7.8-17.5-17.5c0-9.7 7.8-17.5 17.5-17.5c9.7 0 17.5 7.8 17.5 17.5z', fill: { fade: 'down', colors: ['#7CC0FF', '#3B87E8'] } },
    { d: 'M21.3 90c0-14.5 13.9-26.2 31.2-26.2c17.3 0 31.3 11.7 31.3 26.2c0 2.8-2.3 5-5 5h-52.5c-2.8 0-5-2.2-5-5z', fill: { fade: 'down', colors: ['#7CC0FF', '#3B87E8'] } },
    { d: 'M103.8 77.5c0 9.7-7.9 17.5-17.5 17.5c-9.7 0-17.5-7.8-17.5-17.5c0-9.7 7.8-17.5 17.5-17.5c9.6 0 17.5 7.8 17.5 17.5z', fill: '#34B850', stroke: '#FFFFFF', weight: 5 },
    { d: 'M78.8 77.5l5.5 5.5l10-10.5', stroke: '#FFFFFF', weight: 5 },
  ],
})
