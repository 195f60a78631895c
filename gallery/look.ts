import { palette } from '@/components/drawing/style'

/** The page's own looks, apart from the widgets that it shows. */
export const colours = {
  accent: palette.green,
  ink: palette.ink,
  soft: palette.inkSoft,
  faint: palette.inkFaint,
  line: palette.line,
  ground: '#F2F2F2',
}
