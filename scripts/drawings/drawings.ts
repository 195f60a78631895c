import type { Picture } from '../art/canvas.ts'
import { object } from '../art/objects.ts'
import { badges } from './badges.ts'
import { buttons } from './buttons.ts'
import { grounds } from './grounds.ts'
import { scenes } from './scenes.ts'
import { tiles } from './tiles.ts'

export const drawings: Record<string, Picture> = {
  ...badges,
  ...buttons,
  ...grounds,
  ...scenes,
  ...tiles,
  HotFlame: { width: 44, height: 44, body: object('flame', 22, 22, 46) },
  MoneyBag: { width: 100, height: 100, body: object('moneyBag', 50, 50, 100) },
}
