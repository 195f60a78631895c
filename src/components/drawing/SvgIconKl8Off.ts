import { createDrawing } from './createDrawing'
import { kl8 } from './regionArtwork'
import { palette } from './style'

export const SvgIconKl8Off = createDrawing({ ...kl8, color: palette.inkFaint })
