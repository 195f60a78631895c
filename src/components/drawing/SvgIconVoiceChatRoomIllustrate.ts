// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const SvgIconVoiceChatRoomIllustrate = createDrawing({
  box: [88, 88],
  layers: [
    { d: 'M27.5 0h33c15.2 0 27.5 12.3 27.5 27.5v33c0 15.2-12.3 27.5-27.5 27.5h-33c-15.2 0-27.5-12.3-27.5-27.5v-33c0-15.2 12.3-27.5 27.5-27.5z', fill: { fade: 'down', colors: ['#E9F5FF', '#CBE6FF'] } },
    { d: 'M33.1 48.8h9.7l3.6 15.8c.2 .9 0 1.8-.6 2.5c-.6 .7-1.5 1.1-2.4 1.1h-4.2c-1.5 0-2.8-1-3.1-2.4z', fill: '#C42436' },
    { d: 'M22.2 34.3h14.5v17h-14.5c-2.3 0-4.2-1.9-4.2-4.3v-8.4c0-2.4 1.9-4.3 4.2-4.3z', fill: '#FFFFFF', stroke: '#CBD5DF', weight: 1.2 },
    { d: 'M35.5 34.3c9.7-.6 17-5.4 23-12.1v41.2c-6-6.7-13.3-11.5-23-12.1z', fill: { fade: 'down', colors: ['#FF7A6E', '#E8404A'] } },
    { d: 'M62.8 42.8c0 11.4-1.9 20.6-4.3 20.6c-2.3 0-4.2-9.2-4.2-20.6c0-11.4 1.9-20.6 4.2-20.6c2.4 0 4.3 9.2 4.3 20.6z', fill: '#FFB4A8' },
    { d: 'M67 34.3l4.2-3M68.2 42.8h4.8M67 51.3l4.2 3', stroke: 'URL(#DOWN-FFD968-F2A93B)', weight: 3 },
  ],
})
