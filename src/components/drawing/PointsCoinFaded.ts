import { fadedPointsCoin } from './coinArtwork'
import { createDrawing } from './createDrawing'

export const PointsCoinFaded = createDrawing(fadedPointsCoin)
