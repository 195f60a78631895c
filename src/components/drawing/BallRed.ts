import { redBall } from './ballArtwork'
import { createDrawing } from './createDrawing'

export const BallRed = createDrawing(redBall)
