import { blackBall } from './ballArtwork'
import { createDrawing } from './createDrawing'

export const BallBlack = createDrawing(blackBall)
