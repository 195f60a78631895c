/** Height of a card before any has been drawn; from then on the first ones tell. */
const FIRST_GUESS = 280
/** Cards are drawn this many screens ahead of the visible part, and kept for twice as many. */
const SCREENS_AHEAD = 1
/** Share of each scrolled point by which a moved column returns to its place. */
const RETURN_RATE = 0.25

export type Column = {
  keys: string[]
  /** Where each card begins, and last where the column ends. */
  tops: number[]
  /** The cards drawn; `end` is the first one that is not. */
  first: number
  end: number
  /**
   * How far the column stands below its place. When something above the visible part grows, the columns move
   * instead of what the reader looks at, and return while they scroll.
   */
  shift: number
}

/** Card i stands in column i mod n, each column stacked at its own heights. */
export class MasonryLayout {
  columns: Column[] = []
  private keys: readonly string[] = []
  /** The visible part, and the columns' own start, in the scrolled content. */
  private visible = { offset: 0, height: 0 }
  private start = 0
  private readonly heights = new Map<string, number>()
  private guess = 0

  setCards(keys: readonly string[], columnCount: number): void {
    if (keys === this.keys && columnCount === this.columns.length) return
    const known = keys[0] === this.keys[0] ? this.columns : []
    this.keys = keys
    this.columns = Array.from({ length: columnCount }, (_, position) => {
      const column = { first: 0, end: 0, shift: 0, ...known[position], tops: [], keys: keys.filter((_key, index) => index % columnCount === position) }
      column.end = Math.min(column.end, column.keys.length)
      column.first = Math.min(column.first, column.end)
      this.stack(column)
      return column
    })
  }

  /** True when something has to move for it. */
  scrollTo({ offset, height }: { offset: number; height: number }): boolean {
    const scrolled = Math.abs(offset - this.visible.offset)
    this.visible = { offset, height }
    return this.moveColumns(({ shift }) => Math.sign(shift) * Math.max(0, Math.abs(shift) - scrolled * RETURN_RATE))
  }

  /** Takes in where the columns begin and how high their drawn cards are; true when something has to move for it. */
  measure(start: number, heightOf: (key: string) => number | undefined): boolean {
    const pushed = this.top > 0 ? start - this.start : 0
    this.start = start
    const grown = new Map(this.columns.map((column) => [column, this.takeHeights(column, heightOf)]))
    return this.moveColumns((column) => column.shift - pushed - (grown.get(column) ?? 0))
  }

  /** Draws what shows at once; true when that was not all there. */
  drawVisible(): boolean {
    let isNew = false
    while (this.drawNearest(0)) isNew = true
    return isNew
  }

  /** Draws one more card, so that no frame has to wait for a whole screen of them; false when there are enough. */
  drawMore(): boolean {
    return this.drawNearest(this.visible.height * SCREENS_AHEAD)
  }

  /** Length of the cards below the visible part. */
  get remaining(): number {
    return Math.max(0, ...this.columns.map(({ tops, shift }) => shift + (tops.at(-1) ?? 0))) - this.bottom
  }

  /** Where the visible part begins and ends, from the columns' own start. */
  private get top(): number {
    return this.visible.offset - this.start
  }

  private get bottom(): number {
    return this.top + this.visible.height
  }

  private drawNearest(reach: number): boolean {
    let nearest = reach
    let draw: (() => void) | undefined
    for (const column of this.columns) {
      this.dropFar(column)
      const below = column.shift + (column.tops[column.end] ?? 0) - this.bottom
      const above = this.top - column.shift - (column.tops[column.first] ?? 0)
      if (column.end < column.keys.length && below < nearest) {
        nearest = below
        draw = () => column.end++
      }
      if (column.first > 0 && above < nearest) {
        nearest = above
        draw = () => column.first--
      }
    }
    draw?.()
    return draw !== undefined
  }

  private dropFar(column: Column): void {
    const { tops, shift, keys } = column
    const reach = this.visible.height * SCREENS_AHEAD * 1.2
    const endOf = (index: number) => shift + (tops[index + 1] ?? 0)
    while (column.first < column.end && endOf(column.first) < this.top - reach) column.first++
    while (column.end > column.first && endOf(column.end - 2) > this.bottom + reach) column.end--
    if (column.first < column.end) return
    const next = keys.findIndex((_key, index) => endOf(index) > this.top)
    column.first = column.end = next < 0 ? keys.length : next
  }

  /** A moved column must neither show a gap at its top nor hide its first cards, so it can't move further than was scrolled. */
  private moveColumns(findShift: (column: Column) => number): boolean {
    const most = Math.max(0, this.top)
    let isMoved = false
    for (const column of this.columns) {
      const shift = Math.max(-most, Math.min(most, findShift(column)))
      if (shift === column.shift) continue
      column.shift = shift
      isMoved = true
    }
    return isMoved
  }

  /** Gives how much the cards above the visible part have grown. */
  private takeHeights(column: Column, heightOf: (key: string) => number | undefined): number {
    let isChanged = false
    for (const key of column.keys.slice(column.first, column.end)) {
      const height = heightOf(key)
      if (height === undefined || Math.abs(height - (this.heights.get(key) ?? -1)) < 0.5) continue
      this.heights.set(key, height)
      isChanged = true
    }
    if (!isChanged) return 0
    this.guess ||= average([...this.heights.values()])
    // The first card that shows whole keeps its place. While the column's top shows, that is the first of all.
    const anchor = Math.max(0, column.tops.findIndex((top) => column.shift + top >= this.top))
    const oldTop = column.tops[anchor] ?? 0
    this.stack(column)
    return (column.tops[anchor] ?? 0) - oldTop
  }

  private stack(column: Column): void {
    let top = 0
    column.tops = [0, ...column.keys.map((key) => (top += this.heights.get(key) ?? (this.guess || FIRST_GUESS)))]
  }
}

const average = (values: number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length
