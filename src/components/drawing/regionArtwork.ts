import type { Artwork } from './createDrawing'
import type { Layer } from './LayerShape'
import { palette } from './style'

const ground: Layer = { d: 'M36 18a18 18 0 1 1-36 0 18 18 0 0 1 36 0', fill: 'currentColor' }

const region = (color: string, emblem: readonly Layer[]): Artwork => ({ box: [36, 36], color, layers: [ground, ...emblem] })

export const macau = region(palette.greenDeep, [
  { d: 'M6 17.5c5 0 9.5 3 12 9.5-6.5 .5-11-3-12-9.5zM30 17.5c-5 0-9.5 3-12 9.5 6.5 .5 11-3 12-9.5z', fill: palette.paper },
  { d: 'M11 11c4.5 2 7 7 7 15.5-5.5-2.5-8.5-8.5-7-15.5zM25 11c-4.5 2-7 7-7 15.5 5.5-2.5 8.5-8.5 7-15.5z', fill: palette.paper, stroke: 'currentColor', weight: 1.2 },
  { d: 'M18 7c3.2 3.5 4.7 7 4.7 10.5S21 24.5 18 27c-3-2.5-4.7-6-4.7-9.5S14.8 10.5 18 7z', fill: palette.paper, stroke: 'currentColor', weight: 1.2 },
])

export const hongkong = region(palette.redDeep, [
  { d: 'M18 15.8C12.4 13.6 12.8 7 18.6 6.8C23 7.6 22.4 13.2 18 15.8ZM20.09 17.32C20.45 11.31 26.85 9.66 28.84 15.11C29.44 19.54 23.92 20.7 20.09 17.32ZM19.29 19.78C25.12 18.27 28.67 23.84 24.1 27.41C20.07 29.35 17.26 24.47 19.29 19.78ZM16.71 19.78C19.94 24.85 15.74 29.96 10.93 26.71C7.84 23.47 11.62 19.3 16.71 19.78ZM15.91 17.32C12.08 21.97 5.93 19.55 7.53 13.97C9.65 10.03 14.79 12.33 15.91 17.32Z', fill: palette.paper },
])

export const taiwan = region(palette.blue, [
  { d: 'M21.5 6.5c1.8 .2 2.8 1.3 2.6 3-.4 3.5-1.6 6.5-2.7 9.5-1 2.8-1.6 6-2.6 9.5-.4 1.3-1.7 1.3-2.2 .1-.9-2.3-3.6-4.6-4-8.1-.5-4.8 3.9-10.7 6.4-13.1 .7-.7 1.5-1 2.5-.9z', fill: palette.paper },
])

export const singapore = region(palette.orange, [
  { d: 'M14 12.5C12.6 8.5 15.4 6.5 18 6.5C20.6 6.5 23.4 8.5 22 12.5ZM18.79 11.33C20.29 7.37 23.72 7.64 25.71 9.31C27.71 10.98 28.56 14.31 24.92 16.47ZM23.21 13.52C26.91 11.45 29.37 13.86 29.82 16.42C30.27 18.98 28.79 22.08 24.6 21.4ZM25.2 18.04C29.36 18.82 29.69 22.25 28.39 24.5C27.09 26.75 23.96 28.18 21.2 24.96ZM23.81 22.77C26.49 26.05 24.55 28.89 22.1 29.78C19.66 30.67 16.35 29.74 16.29 25.51ZM19.71 25.51C19.65 29.74 16.34 30.67 13.9 29.78C11.45 28.89 9.51 26.05 12.19 22.77ZM14.8 24.96C12.04 28.18 8.91 26.75 7.61 24.5C6.31 22.25 6.64 18.82 10.8 18.04ZM11.4 21.4C7.21 22.08 5.73 18.98 6.18 16.42C6.63 13.86 9.09 11.45 12.79 13.52ZM11.08 16.47C7.44 14.31 8.29 10.98 10.29 9.31C12.28 7.64 15.71 7.37 17.21 11.33Z', fill: palette.paper },
  { d: 'M25 18.8a7 6.8 0 1 1-14 0 7 6.8 0 0 1 14 0', fill: 'currentColor' },
  { d: 'M15 17.6h.01M21 17.6h.01', stroke: palette.paper, weight: 2.2 },
  { d: 'M16.8 20.6h2.4L18 21.8zM18 21.8v1M15.6 23q1.2 1 2.4-.2 1.2 1.2 2.4.2', stroke: palette.paper, weight: 1.2 },
])

export const kl8 = region(palette.violet, [
  { d: 'M22.5 12.5a4.5 4.5 0 1 1-9 0 4.5 4.5 0 0 1 9 0M23.5 22.5a5.5 5.5 0 1 1-11 0 5.5 5.5 0 0 1 11 0', stroke: palette.paper, weight: 3.2 },
])
