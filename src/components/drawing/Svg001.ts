import { createMedal } from './createMedal'

export const Svg001 = createMedal('mine/icon_badge_master.png')
