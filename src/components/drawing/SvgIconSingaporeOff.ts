import { createDrawing } from './createDrawing'
import { singapore } from './regionArtwork'
import { palette } from './style'

export const SvgIconSingaporeOff = createDrawing({ ...singapore, color: palette.inkFaint })
