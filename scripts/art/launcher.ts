import { box, circle, fadeDown, place, shape, type Drawing } from './canvas.ts'
import { face, mascot } from './mascot.ts'
import type { Entry } from './pictures.ts'

/** Launchers cut any shape out of a layer of 108 points; only the middle 72 are sure to be seen. */
const LAYER = 108

const layer = (body: Drawing): Entry => ({ width: LAYER, height: LAYER, density: 4, body })

const hill = 'M0 73C20 64 40 68 60 74S92 75 108 67V108H0Z'

/** The character rises over a hill, like the ball on the cover. */
const foreground = [mascot(54, 50, 54, 'gold', 'glad'), shape(hill, fadeDown('#34B850', '#0E8F35'))]

/** Phones that colour all icons alike see only what is opaque. */
const outline = place(26, 26, 0.56, [circle(50, 50, 39, 'none', { stroke: '#FFFFFF', strokeWidth: 15 }), face('glad')])

/** The app's mark on the phone. The Android project takes these files; no screen shows them. */
export const launcher: Record<string, Entry> = {
  'launcher/foreground.png': layer(foreground),
  'launcher/monochrome.png': layer(outline),
  'launcher/icon.png': {
    width: 72,
    height: 72,
    density: 8,
    body: place(-18, -18, 1, [box(0, 0, LAYER, LAYER, 0, '#FFE9B0'), foreground]),
  },
  'launcher/splash.png': { width: 156, height: 156, density: 4, body: mascot(78, 78, 156, 'gold', 'glad') },
}
