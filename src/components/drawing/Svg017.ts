import { createMedal } from './createMedal'

export const Svg017 = createMedal('mine/icon_badge_cow.png')
