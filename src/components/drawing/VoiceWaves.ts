import { createSymbol } from './createSymbol'

export const VoiceWaves = createSymbol({ lines: 'M2 10v3M6 6v11M10 3v18M14 8v7M18 5v13M22 10v3' })
