import { createMedal } from './createMedal'

export const Svg005 = createMedal('mine/icon_badge_hot.png')
