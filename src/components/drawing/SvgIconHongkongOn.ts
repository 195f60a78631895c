import { createDrawing } from './createDrawing'
import { hongkong } from './regionArtwork'

export const SvgIconHongkongOn = createDrawing(hongkong)
