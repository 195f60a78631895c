import { createDrawing } from './createDrawing'
import { hongkong } from './regionArtwork'
import { palette } from './style'

export const SvgIconHongkongOff = createDrawing({ ...hongkong, color: palette.inkFaint })
