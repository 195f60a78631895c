import { createPlaceMedal } from './createPlaceMedal'

export const SecondPlace = createPlaceMedal(['#DCE5F0', '#93A6BD'], '#EFF4FA', 'M18.5 23.5a3.7 3.7 0 1 1 6.4 2.6l-6.4 7.4h7.5')
