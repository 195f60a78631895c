import { pointsCoin } from './coinArtwork'
import { createDrawing } from './createDrawing'

export const PointsCoin = createDrawing(pointsCoin)
