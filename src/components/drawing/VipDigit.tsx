import { createDrawing, type DrawingProps } from './createDrawing'
import { palette } from './style'

const digit = (d: string) => createDrawing({ box: [20, 24], color: palette.paper, layers: [{ d, stroke: 'currentColor', weight: 3.6 }] })

const one = digit('M7 7.5 11 5v14')

const digits: Record<string, typeof one> = {
  1: one,
  2: digit('M5.5 9a4.5 4.5 0 1 1 7.8 3L5.5 19h9.5'),
  3: digit('M5.8 5h8.4l-4.7 5.5a4.3 4.3 0 1 1-4.2 6.5'),
  4: digit('M12.5 19V5L5 15.3h10.5'),
  5: digit('M14 5H7l-.7 6a4.5 4.5 0 1 1-1 6.2'),
  6: digit('M12.5 5 6.6 12.5M14.5 14.7a4.5 4.5 0 1 1-9 0 4.5 4.5 0 0 1 9 0'),
  7: digit('M5.5 5h9L8.5 19'),
  8: digit('M13.5 8.3a3.5 3.5 0 1 1-7 0 3.5 3.5 0 0 1 7 0M14.3 15.3a4.3 3.9 0 1 1-8.6 0 4.3 3.9 0 0 1 8.6 0'),
  9: digit('M7.5 19l5.9-7.5M14.5 9.3a4.5 4.5 0 1 1-9 0 4.5 4.5 0 0 1 9 0'),
}

/** The level on the VIP badge. */
export function VipDigit({ level, ...props }: DrawingProps & { level: string }) {
  const Digit = digits[level] ?? one
  return <Digit {...props} />
}
