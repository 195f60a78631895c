import { createMedal } from './createMedal'

export const Svg012 = createMedal('mine/icon_badge_monkey.png')
