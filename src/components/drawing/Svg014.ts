import { createMedal } from './createMedal'

export const Svg014 = createMedal('mine/icon_badge_pig.png')
