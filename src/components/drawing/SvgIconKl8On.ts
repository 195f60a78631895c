import { createDrawing } from './createDrawing'
import { kl8 } from './regionArtwork'

export const SvgIconKl8On = createDrawing(kl8)
