/**
 * The visual language of everything that Mirevo draws itself: the vector drawings here and the
 * pictures that scripts/ makes. Change it here and both follow.
 */
export const drawingStyle = {
  /** Box in which a symbol is drawn. */
  grid: 24,
  /** Line weight and corner radii on that grid; ends and joins are round. */
  line: 1.75,
  cornerSmall: 2,
  corner: 4,
} as const

/** Taken from the theme colours, plus the tints that drawings need between them. */
export const palette = {
  ink: '#434343',
  inkSoft: '#656565',
  inkFaint: '#AEAEB1',
  line: '#E0E0E0',
  paper: '#FFFFFF',
  paperWarm: '#FFF8E5',
  green: '#34C759',
  greenDeep: '#009518',
  greenPale: '#F1FEE6',
  greenSoft: '#CFF5C0',
  orange: '#FF8F2B',
  orangePale: '#FFE9D1',
  red: '#FF3B3B',
  redDeep: '#F82430',
  redPale: '#FFE3E3',
  pink: '#FF3A75',
  blue: '#2F9DE1',
  bluePale: '#DCF3FF',
  violet: '#927BC8',
  gold: '#EFB441',
  goldDeep: '#CAB363',
  ballRed: '#E8404A',
  ballBlue: '#2F7FE6',
  ballGreen: '#2FA84F',
} as const
