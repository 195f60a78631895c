import type { Artwork } from './createDrawing'
import { palette } from './style'

/** The number stands on the white disc. */
const ball = (...colors: [light: string, main: string, dark: string]): Artwork => ({
  box: [83, 82],
  layers: [
    { d: 'M81.5 41a40 40 0 1 1-80 0 40 40 0 0 1 80 0', fill: { fade: 'round', colors } },
    { d: 'M70.5 41a29 29 0 1 1-58 0 29 29 0 0 1 58 0', fill: palette.paper },
    { d: 'M17 19.5a34 34 0 0 1 17-11', stroke: palette.paper, weight: 4, opacity: 0.6 },
  ],
})

export const redBall = ball('#FF9A92', '#EE4A50', '#C42436')
export const blueBall = ball('#8CC4FF', '#3B87E8', '#1C5FBE')
export const greenBall = ball('#7FE08F', '#34B850', '#0E8F35')
export const blackBall = ball('#9A9AA0', '#55555A', '#2C2C30')
