import { createMedal } from './createMedal'

export const Svg004 = createMedal('mine/icon_badge_newcollect.png')
