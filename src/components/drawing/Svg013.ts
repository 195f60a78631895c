import { createMedal } from './createMedal'

export const Svg013 = createMedal('mine/icon_badge_sheep.png')
