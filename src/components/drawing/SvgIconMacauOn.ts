import { createDrawing } from './createDrawing'
import { macau } from './regionArtwork'

export const SvgIconMacauOn = createDrawing(macau)
