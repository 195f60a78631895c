import { createDrawing } from './createDrawing'
import { taiwan } from './regionArtwork'

export const SvgIconTaiwanOn = createDrawing(taiwan)
