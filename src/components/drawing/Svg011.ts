import { createMedal } from './createMedal'

export const Svg011 = createMedal('mine/icon_badge_chicken.png')
