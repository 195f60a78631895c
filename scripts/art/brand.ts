import { palette } from '../../src/components/drawing/style.ts'
import { circle, fadeDown, fadeRound, line, oval, place, shape, text, type Picture } from './canvas.ts'

export const ballTones = {
  green: ['#7FE08F', '#34B850', '#0E8F35'],
  red: ['#FF9A92', '#EE4A50', '#C42436'],
  blue: ['#8CC4FF', '#3B87E8', '#1C5FBE'],
  gold: ['#FFE49A', '#F2B944', '#D18F1E'],
} as const

export type BallTone = keyof typeof ballTones

export function ball(x: number, y: number, r: number, tone: BallTone, number = '') {
  const [, base] = ballTones[tone]
  return place(x, y, r / 50, [
    circle(0, 0, 50, fadeRound(...ballTones[tone])),
    number && circle(0, 0, 30, '#FFFFFF'),
    number && text(0, 0, number, base, { size: number.length > 1 ? 34 : 46, weight: 900 }),
    oval(-19, -36, 13, 5.5, '#FFFFFF', { opacity: 0.55, transform: 'rotate(-28 -19 -36)' }),
  ])
}

/** The name in round strokes; its last letter is a ball. 332 x 98, the letters stand on 90. */
export function wordmark(color: string) {
  const letters =
    'M8 90V20L41 62 74 20V90M101 46V90M128 90V46M128 66C128 52 138 45 151 46M167 68H210A22.5 22.5 0 1 0 203 84M224 46 242 89 260 46'
  return [
    line(letters, color, 13),
    circle(101, 22, 9, palette.gold),
    place(301, 68, 0.58, [
      circle(0, 0, 50, fadeRound(...ballTones.green)),
      circle(0, 0, 26, '#FFFFFF'),
      oval(-21, -31, 11, 4.5, '#FFFFFF', { opacity: 0.55, transform: 'rotate(-32 -21 -31)' }),
    ]),
  ]
}

const hill = (d: string, from: string, to: string) => shape(`${d}V780H0Z`, fadeDown(from, to))
const shadow = (x: number, y: number, rx: number) => oval(x, y, rx, rx * 0.16, '#0B6B2A', { opacity: 0.16 })

/** What start-up shows: a golden ball rises over the hills. Nothing that matters stands near an edge. */
export const welcome: Picture = {
  width: 360,
  height: 780,
  body: [
    shape('M0 0H360V780H0Z', fadeDown('#FFFEFA', '#FFF9E6', '#FFE9B0')),
    [258, 196, 138].map((r) => circle(180, 448, r, '#FFFFFF', { opacity: 0.38 })),
    ball(180, 448, 78, 'gold', '08'),
    hill('M0 540C60 488 130 496 190 522S310 548 360 500', '#DDF6CC', '#BDEBB0'),
    hill('M0 572C70 602 120 604 190 574S310 532 360 562', '#A9E5A4', '#7FD88C'),
    shadow(84, 600, 21),
    ball(84, 580, 20, 'red', '23'),
    shadow(290, 556, 15),
    ball(290, 541, 15, 'blue', '36'),
    hill('M0 664C60 634 130 630 200 654S310 684 360 650', '#63CE7A', '#34B850'),
    shadow(226, 662, 27),
    ball(226, 636, 27, 'green', '49'),
    hill('M0 716C90 742 220 738 360 696', '#34B850', '#1F9E42'),
    place(180 - 166 * 0.72, 214, 0.72, wordmark(palette.greenDeep)),
  ],
}
