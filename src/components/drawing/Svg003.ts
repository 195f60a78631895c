import { createMedal } from './createMedal'

export const Svg003 = createMedal('mine/icon_badge_creation.png')
