import { blueBall } from './ballArtwork'
import { createDrawing } from './createDrawing'

export const BallBlue = createDrawing(blueBall)
