import { createMedal } from './createMedal'

export const Svg002 = createMedal('mine/icon_badge_collect.png')
