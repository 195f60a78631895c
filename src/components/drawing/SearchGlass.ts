import { createSymbol } from './createSymbol'

export const SearchGlass = createSymbol({ lines: 'M18.5 11a7.5 7.5 0 1 1-15 0 7.5 7.5 0 0 1 15 0M21 21l-4.7-4.7' })
