// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const PodiumFans = createDrawing({
  box: [750, 720],
  layers: [
    { d: 'M0 0h750v720h-750z', fill: { fade: 'down', colors: ['#FFA9C4', '#FFE1EA', '#FAFAFA'] } },
    { d: 'M711 192c0 185.6-150.4 336-336 336c-185.6 0-336-150.4-336-336c0-185.6 150.4-336 336-336c185.6 0 336 150.4 336 336z', fill: '#FFFFFF', opacity: 0.2 },
    { d: 'M619 192c0 134.8-109.2 244-244 244c-134.8 0-244-109.2-244-244c0-134.8 109.2-244 244-244c134.8 0 244 109.2 244 244z', fill: '#FFFFFF', opacity: 0.2 },
    { d: 'M531 192c0 86.2-69.8 156-156 156c-86.2 0-156-69.8-156-156c0-86.2 69.8-156 156-156c86.2 0 156 69.8 156 156z', fill: '#FFFFFF', opacity: 0.2 },
    { d: 'M59.8 58.4h30.3c3.7 0 6.7 3 6.7 6.7v42c0 3.7-3 6.7-6.7 6.7h-30.3c-3.7 0-6.7-3-6.7-6.7v-42c0-3.7 3-6.7 6.7-6.7z', fill: { fade: 'down', colors: ['#7CC0FF', '#3B87E8'] } },
    { d: 'M68.2 66.8h32c3.7 0 6.7 3 6.7 6.7v43.7c0 3.7-3 6.7-6.7 6.7h-32c-3.7 0-6.7-3-6.7-6.7v-43.7c0-3.7 3-6.7 6.7-6.7z', fill: '#FFFFFF', stroke: '#CBD5DF', weight: 2.1 },
    { d: 'M84.2 78.1c4.2-6.7 15.1-4.2 15.1 4.2c0 7.6-8.4 12.6-15.1 17.7c-6.7-5.1-15.1-10.1-15.1-17.7c0-8.4 10.9-10.9 15.1-4.2z', fill: { fade: 'down', colors: ['#FF7A6E', '#E8404A'] } },
    { d: 'M69.9 112.2h28.6', stroke: '#CBD5DF', weight: 3.8 },
    { d: 'M676 58.8l7.8 15.8l17.4 2.5l-12.6 12.3l3 17.4l-15.6-8.2l-15.6 8.2l3-17.4l-12.6-12.3l17.4-2.5z', fill: { fade: 'down', colors: ['#FFD968', '#F2A93B'] }, round: 6.4 },
    { d: 'M662.4 79.9q2-6.1 8.2-6.8', stroke: '#FFFFFF', weight: 3.1, opacity: 0.8 },
    { d: 'M26 216c0-17.7 14.3-32 32-32h166c17.7 0 32 14.3 32 32v284h-230z', fill: '#FFFFFF', opacity: 0.92 },
    { d: 'M26 490h230v10h-230z', fill: '#B9C6D6' },
    { d: 'M260 176c0-17.7 14.3-32 32-32h166c17.7 0 32 14.3 32 32v324h-230z', fill: '#FFFFFF', opacity: 0.92 },
    { d: 'M260 490h230v10h-230z', fill: '#F7C24E' },
    { d: 'M494 232c0-17.7 14.3-32 32-32h166c17.7 0 32 14.3 32 32v268h-230z', fill: '#FFFFFF', opacity: 0.92 },
    { d: 'M494 490h230v10h-230z', fill: '#E0A27A' },
  ],
})
