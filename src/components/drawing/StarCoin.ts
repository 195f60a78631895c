import { starCoin } from './coinArtwork'
import { createDrawing } from './createDrawing'

export const StarCoin = createDrawing(starCoin)
