import { createPlaceMedal } from './createPlaceMedal'

export const FirstPlace = createPlaceMedal(['#FFDF7E', '#EFA92C'], '#FFEDB5', 'm19.5 22.5 3-2v13')
