// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const SvgIconVoiceInformation = createDrawing({
  box: [88, 88],
  layers: [
    { d: 'M27.5 0h33c15.2 0 27.5 12.3 27.5 27.5v33c0 15.2-12.3 27.5-27.5 27.5h-33c-15.2 0-27.5-12.3-27.5-27.5v-33c0-15.2 12.3-27.5 27.5-27.5z', fill: { fade: 'down', colors: ['#F4EEFF', '#E0D2FB'] } },
    { d: 'M21.1 51.3v-5.5c0-12.6 10.2-22.9 22.9-22.9c12.7 0 22.9 10.3 22.9 22.9v5.5', stroke: '#5A3FA6', weight: 5.5 },
    { d: 'M22.9 45.8c4.1 0 7.4 3.3 7.4 7.4v7.3c0 4.1-3.3 7.3-7.4 7.3c-4 0-7.3-3.2-7.3-7.3v-7.3c0-4.1 3.3-7.4 7.3-7.4z', fill: { fade: 'down', colors: ['#B9A2F2', '#8667D6'] } },
    { d: 'M65.1 45.8c4 0 7.3 3.3 7.3 7.4v7.3c0 4.1-3.3 7.3-7.3 7.3c-4.1 0-7.3-3.2-7.3-7.3v-7.3c0-4.1 3.2-7.4 7.3-7.4z', fill: { fade: 'down', colors: ['#B9A2F2', '#8667D6'] } },
    { d: 'M44 39.4v18.4M36.7 44.9v7.4M51.3 44.9v7.4', stroke: '#8667D6', weight: 4.4 },
  ],
})
