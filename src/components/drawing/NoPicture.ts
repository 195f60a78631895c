// Written by scripts/drawings/make.ts.
import { createDrawing } from './createDrawing'

export const NoPicture = createDrawing({
  box: [345, 346],
  layers: [
    { d: 'M0 0h345v346h-345z', fill: { fade: 'down', colors: ['#F6F8F3', '#F1F4EC'] } },
    { d: 'M279.5 159.2c0 24.7-20.1 44.8-44.9 44.8c-24.8 0-44.8-20.1-44.8-44.8c0-24.8 20-44.9 44.8-44.9c24.8 0 44.9 20.1 44.9 44.9z', fill: '#FFFFFF' },
    { d: 'M0 228.4c103.5-69.2 213.9 41.5 345-34.6v207.6h-345z', fill: '#E7EDE0' },
    { d: 'M0 297.6c103.5-13.9 213.9-96.9 345-27.7v131.5h-345z', fill: '#DEE7D6' },
    { d: 'M0 283.7c103.5 62.3 213.9 13.9 345 27.7v90h-345z', fill: '#D4E0CB' },
  ],
})
