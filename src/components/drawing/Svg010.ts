import { createMedal } from './createMedal'

export const Svg010 = createMedal('mine/icon_badge_dragon.png')
