import { createDrawing } from './createDrawing'
import { singapore } from './regionArtwork'

export const SvgIconSingaporeOff1 = createDrawing(singapore)
