import { createMedal } from './createMedal'

export const Svg006 = createMedal('mine/icon_badge_rabbit.png')
