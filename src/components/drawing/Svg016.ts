import { createMedal } from './createMedal'

export const Svg016 = createMedal('mine/icon_badge_Tiger.png')
