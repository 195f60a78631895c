// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const PodiumPoints = createDrawing({
  box: [750, 720],
  layers: [
    { d: 'M0 0h750v720h-750z', fill: { fade: 'down', colors: ['#FFD470', '#FFF1CC', '#FAFAFA'] } },
    { d: 'M711 192c0 185.6-150.4 336-336 336c-185.6 0-336-150.4-336-336c0-185.6 150.4-336 336-336c185.6 0 336 150.4 336 336z', fill: '#FFFFFF', opacity: 0.2 },
    { d: 'M619 192c0 134.8-109.2 244-244 244c-134.8 0-244-109.2-244-244c0-134.8 109.2-244 244-244c134.8 0 244 109.2 244 244z', fill: '#FFFFFF', opacity: 0.2 },
    { d: 'M531 192c0 86.2-69.8 156-156 156c-86.2 0-156-69.8-156-156c0-86.2 69.8-156 156-156c86.2 0 156 69.8 156 156z', fill: '#FFFFFF', opacity: 0.2 },
    { d: 'M34.4 31.6h-11.2c-1.6 14.4 6.4 22.4 16 23.2M69.6 31.6h11.2c1.6 14.4-6.4 22.4-16 23.2', stroke: '#D98A1B', weight: 5.2 },
    { d: 'M32 22.8h40v19.2c0 14.4-8.8 22.4-20 22.4c-11.2 0-20-8-20-22.4z', fill: { fade: 'down', colors: ['#FFD968', '#F2A93B'] } },
    { d: 'M48 62h8l2.4 14.4h-12.8z', fill: '#D98A1B' },
    { d: 'M39.2 75.6h25.6c2.2 0 4 1.8 4 4v2.4c0 2.2-1.8 4-4 4h-25.6c-2.2 0-4-1.8-4-4v-2.4c0-2.2 1.8-4 4-4z', fill: { fade: 'down', colors: ['#FF7A6E', '#E8404A'] } },
    { d: 'M52 32.4l2.6 5.3l5.8 .8l-4.2 4.1l1 5.7l-5.2-2.7l-5.2 2.7l1-5.7l-4.2-4.1l5.8-.8z', fill: '#FFFFFF', round: 2.1 },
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
