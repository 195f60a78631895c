import { createMedal } from './createMedal'

export const Svg008 = createMedal('mine/icon_badge_horse.png')
