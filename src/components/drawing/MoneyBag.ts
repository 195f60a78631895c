// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const MoneyBag = createDrawing({
  box: [100, 100],
  layers: [
    { d: 'M35 27l-6-16q8 5 13 1q8-4 16 0q5 4 13-1l-6 16z', fill: '#D98A1B' },
    { d: 'M38 29h24c6 11 25 23 25 43c0 14-13 19-37 19c-24 0-37-5-37-19c0-20 19-32 25-43z', fill: { fade: 'down', colors: ['#FFD968', '#F2A93B'] } },
    { d: 'M37 24h26c2.2 0 4 1.8 4 4c0 2.2-1.8 4-4 4h-26c-2.2 0-4-1.8-4-4c0-2.2 1.8-4 4-4z', fill: { fade: 'down', colors: ['#FF7A6E', '#E8404A'] } },
    { d: 'M66 65c0 8.8-7.2 16-16 16c-8.8 0-16-7.2-16-16c0-8.8 7.2-16 16-16c8.8 0 16 7.2 16 16z', fill: '#FFFFFF', opacity: 0.92 },
    { d: 'M43.1 55.5l6.9 8.6l6.9-8.6M50 64.1v11.2M43.1 65.9h13.8M43.1 70.6h13.8', stroke: '#D98A1B', weight: 3.1 },
  ],
})
