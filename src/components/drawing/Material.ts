import { createSymbol } from './createSymbol'
import { palette } from './style'

export const Material = createSymbol({
  spot: palette.greenSoft,
  lines: 'M4 3h6a1 1 0 0 1 1 1v16a1 1 0 0 1-1 1h-6a1 1 0 0 1-1-1v-16a1 1 0 0 1 1-1zM7 3v18M20.4 18.9c.2.5-.1 1.1-.6 1.3l-1.9.7c-.5.2-1.1-.1-1.3-.6L11.1 5.1c-.2-.5.1-1.1.6-1.3l1.9-.7c.5-.2 1.1.1 1.3.6Z',
})
