import { createDrawing } from './createDrawing'
import { taiwan } from './regionArtwork'
import { palette } from './style'

export const SvgIconTaiwanOff = createDrawing({ ...taiwan, color: palette.inkFaint })
