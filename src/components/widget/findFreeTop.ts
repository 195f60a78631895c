type Span = { top: number; bottom: number }

type Rules = {
  /** The highest and lowest positions that the button may take. */
  range: Span
  /** The distance to keep, if there is enough space. */
  margin: number
  /** How much of the button may lie over a neighbour. */
  overlap: number
}

/** Returns the top of the free position that is nearest to the button's own one, or its own top if there is no free position. */
export function findFreeTop(button: Span, taken: Span[], { range, margin, overlap }: Rules): number {
  const size = button.bottom - button.top
  const end = { top: range.bottom, bottom: range.bottom }
  let start = range.top
  let nearest: number | undefined
  for (const next of [...taken.filter(({ top }) => top < range.bottom).sort((a, b) => a.top - b.top), end]) {
    const space = next.top - start - size
    if (space >= -2 * overlap) {
      const isTight = space < 2 * margin
      const top = isTight ? start + space / 2 : Math.min(Math.max(button.top, start + margin), start + space - margin)
      if (nearest === undefined || Math.abs(top - button.top) < Math.abs(nearest - button.top)) nearest = top
    }
    start = Math.max(start, next.bottom)
  }
  return nearest ?? button.top
}
