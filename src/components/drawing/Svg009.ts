import { createMedal } from './createMedal'

export const Svg009 = createMedal('mine/icon_badge_snake.png')
