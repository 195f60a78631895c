import { createSymbol } from './createSymbol'

export const EmojiFace = createSymbol({ lines: 'M15 10V9M16.47 15a6 6 0 0 1-8.94 0M9 10V9M22 12a10 10 0 1 1-20 0 10 10 0 0 1 20 0' })
