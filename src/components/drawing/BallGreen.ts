import { greenBall } from './ballArtwork'
import { createDrawing } from './createDrawing'

export const BallGreen = createDrawing(greenBall)
