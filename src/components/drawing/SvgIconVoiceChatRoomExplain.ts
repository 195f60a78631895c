// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const SvgIconVoiceChatRoomExplain = createDrawing({
  box: [88, 88],
  layers: [
    { d: 'M27.5 0h33c15.2 0 27.5 12.3 27.5 27.5v33c0 15.2-12.3 27.5-27.5 27.5h-33c-15.2 0-27.5-12.3-27.5-27.5v-33c0-15.2 12.3-27.5 27.5-27.5z', fill: { fade: 'down', colors: ['#F0FBE9', '#D6F2C8'] } },
    { d: 'M29.5 19.8h25.4c2.7 0 4.8 2.2 4.8 4.8v37.6c0 2.6-2.1 4.8-4.8 4.8h-25.4c-2.7 0-4.9-2.2-4.9-4.8v-37.6c0-2.6 2.2-4.8 4.9-4.8z', fill: '#FFFFFF', stroke: '#CBD5DF', weight: 1.5 },
    { d: 'M31.9 25.2h20.6c1.3 0 2.4 1.1 2.4 2.5v14.5c0 1.3-1.1 2.4-2.4 2.4h-20.6c-1.3 0-2.4-1.1-2.4-2.4v-14.5c0-1.4 1.1-2.5 2.4-2.5z', fill: '#D8F5CC' },
    { d: 'M51.6 31.3c0 1.8-1.5 3.3-3.4 3.3c-1.8 0-3.3-1.5-3.3-3.3c0-1.8 1.5-3.3 3.3-3.3c1.9 0 3.4 1.5 3.4 3.3z', fill: '#F2B944' },
    { d: 'M29.5 42.2l7.2-8.5l6.1 6.1l4.2-3.7l7.9 7.3c0 .7-.6 1.2-1.2 1.2h-21.8c-1.3 0-2.4-1.1-2.4-2.4z', fill: { fade: 'down', colors: ['#6FDB84', '#24A847'] } },
    { d: 'M30.7 50.7h20.6M30.7 56.7h10.9', stroke: '#CBD5DF', weight: 2.7 },
    { d: 'M65.2 56.1c0 5-4.1 9.1-9.1 9.1c-5 0-9.1-4.1-9.1-9.1c0-5 4.1-9.1 9.1-9.1c5 0 9.1 4.1 9.1 9.1z', fill: '#E3F2FF', stroke: '#3B87E8', weight: 3.6 },
    { d: 'M62.8 62.8l6 6', stroke: '#1C5FBE', weight: 4.8 },
  ],
})
