// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const MessageLikes = createDrawing({
  box: [120, 120],
  layers: [
    { d: 'M37.5 0h45c20.7 0 37.5 16.8 37.5 37.5v45c0 20.7-16.8 37.5-37.5 37.5h-45c-20.7 0-37.5-16.8-37.5-37.5v-45c0-20.7 16.8-37.5 37.5-37.5z', fill: { fade: 'down', colors: ['#FFEFF3', '#FFD3DE'] } },
    { d: 'M60 91.3c-17.5-13.8-31.2-25.1-31.2-40c0-7.6 4.9-14.2 12.1-16.3c7.2-2.2 15 .7 19.1 7c4.1-6.3 11.9-9.2 19.1-7c7.2 2.1 12.1 8.7 12.2 16.3c0 14.9-13.8 26.2-31.3 40z', fill: { fade: 'down', colors: ['#FF7F96', '#F0405F'] } },
  ],
})
