import { createPlaceMedal } from './createPlaceMedal'

export const ThirdPlace = createPlaceMedal(['#F7C6A0', '#C97E4E'], '#FBE0CC', 'M18.5 20.5h7l-4 4.7a4 4 0 1 1-3.3 6.3')
