import { createMedal } from './createMedal'

export const Svg015 = createMedal('mine/icon_badge_mouse.png')
