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
  ribbon: '#E8404A',
} as const

/** The balls: light, main and dark, from the upper left to the rim. */
export const ballColours = {
  red: ['#FF9A92', '#EE4A50', '#C42436'],
  blue: ['#8CC4FF', '#3B87E8', '#1C5FBE'],
  green: ['#7FE08F', '#34B850', '#0E8F35'],
  black: ['#9A9AA0', '#55555A', '#2C2C30'],
} as const
