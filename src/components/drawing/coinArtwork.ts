import type { Artwork } from './createDrawing'
import type { Layer } from './LayerShape'

const coin = (metal: readonly [light: string, dark: string], rim: string, sign: Layer): Artwork => ({
  box: [40, 40],
  layers: [
    { d: 'M38 20a18 18 0 1 1-36 0 18 18 0 0 1 36 0', fill: { fade: 'round', colors: metal } },
    { d: 'M34 20a14 14 0 1 1-28 0 14 14 0 0 1 28 0', stroke: rim, weight: 1.8 },
    sign,
  ],
})

const stacked: Layer = { d: 'M13.5 15.5 20 12l6.5 3.5L20 19zM13.5 20.5 20 24l6.5-3.5M13.5 25 20 28.5l6.5-3.5', stroke: '#FFFFFF', weight: 2.4 }

export const pointsCoin = coin(['#FFD978', '#F09B26'], '#FFE9B0', stacked)
export const fadedPointsCoin = coin(['#DADADD', '#AEAEB1'], '#EDEDEF', stacked)
export const starCoin = coin(['#C9B8F2', '#8468C9'], '#E2D8FA', {
  d: 'm20 11.5 2.6 5.3 5.9.860-4.25 4.14 1 5.84L20 24.88l-5.25 2.76 1-5.84-4.25-4.14 5.9-.86z',
  fill: '#FFFFFF',
  round: 1.2,
})
