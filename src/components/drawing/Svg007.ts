import { createMedal } from './createMedal'

export const Svg007 = createMedal('mine/icon_badge_dog.png')
