import { createDrawing } from './createDrawing'
import { macau } from './regionArtwork'
import { palette } from './style'

export const SvgIconMacauOff = createDrawing({ ...macau, color: palette.inkFaint })
