import type { VisiblePart } from './TrackedScrollView'

/** Height of a card before any has been drawn; from then on the first ones tell. */
const FIRST_GUESS = 280
/** Cards are drawn this many screens ahead of the visible part, and kept for twice as many. */
const SCREENS_AHEAD = 1
/** New cards in a column for each drawing, so that no frame has to wait for a whole screen of them. */
const MOST_NEW = 1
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
  visible: VisiblePart = { offset: 0, start: 0, height: 0 }
  private readonly heights = new Map<string, number>()
  private guess = 0

  setCards(keys: readonly string[], columnCount: number): void {
    if (keys === this.keys && columnCount === this.columns.length) return
    const known = keys[0] === this.keys[0] ? this.columns : []
    this.keys = keys
    this.columns = Array.from({ length: columnCount }, (_, position) => {
      const column = { first: 0, end: 0, shift: 0, ...known[position], tops: [], keys: keys.filter((_key, index) => index % columnCount === position) }
      this.stack(column)
      return column
    })
  }

  /** Follows the scrolling; true when something has to move for it. */
  scrollTo(visible: VisiblePart): boolean {
    const scrolled = Math.abs(visible.offset - this.visible.offset)
    const pushed = this.top > 0 ? visible.start - this.visible.start : 0
    this.visible = visible
    let isMoved = false
    for (const column of this.columns) {
      const rest = Math.sign(column.shift) * Math.max(0, Math.abs(column.shift) - scrolled * RETURN_RATE)
      isMoved = this.moveColumn(column, rest - pushed) || isMoved
    }
    return isMoved
  }

  /** Takes in the heights of the drawn cards; true when something has to move for it. */
  measure(heightOf: (key: string) => number | undefined): boolean {
    const changed = this.columns.filter((column) => this.takeHeights(column, heightOf))
    if (changed.length === 0) return false
    this.guess ||= average([...this.heights.values()])
    let isMoved = false
    for (const column of changed) {
      const anchor = this.findAnchor(column)
      const oldTop = column.tops[anchor] ?? 0
      this.stack(column)
      isMoved = this.moveColumn(column, column.shift + oldTop - (column.tops[anchor] ?? 0)) || isMoved
    }
    return isMoved
  }

  /** Length of the cards below the visible part. */
  get remaining(): number {
    const end = Math.max(0, ...this.columns.map(({ tops, shift }) => shift + (tops.at(-1) ?? 0)))
    return end - this.top - this.visible.height
  }

  /** Where the visible part begins, from the columns' own start. */
  private get top(): number {
    return this.visible.offset - this.visible.start
  }

  private takeHeights({ keys, first, end }: Column, heightOf: (key: string) => number | undefined): boolean {
    let isChanged = false
    for (const key of keys.slice(first, end)) {
      const height = heightOf(key)
      if (height === undefined || Math.abs(height - (this.heights.get(key) ?? -1)) < 0.5) continue
      this.heights.set(key, height)
      isChanged = true
    }
    return isChanged
  }

  /** The first card that shows whole: it keeps its place. While the column's top shows, that is the first of all. */
  private findAnchor({ tops, shift }: Column): number {
    return Math.max(0, tops.findIndex((top) => shift + top >= this.top))
  }

  private stack(column: Column): void {
    let top = 0
    column.tops = [0, ...column.keys.map((key) => (top += this.heights.get(key) ?? (this.guess || FIRST_GUESS)))]
  }

  /** A moved column must neither show a gap at its top nor hide its first cards, so it can't move further than was scrolled. */
  private moveColumn(column: Column, shift: number): boolean {
    const most = Math.max(0, this.top)
    const allowed = Math.max(-most, Math.min(most, shift))
    if (allowed === column.shift) return false
    column.shift = allowed
    return true
  }

  /** Chooses some more cards to draw; false once there are enough. */
  drawMore(): boolean {
    const { top, visible } = this
    const bottom = top + visible.height
    const reach = visible.height * SCREENS_AHEAD
    let isNew = false
    for (const column of this.columns) {
      const needed = findBetween(column, top - reach, bottom + reach)
      if (needed.first >= column.first && needed.end <= column.end) continue
      isNew = true
      if (column.end <= needed.first || column.first >= needed.end) {
        Object.assign(column, findBetween(column, top, bottom))
        continue
      }
      const kept = findBetween(column, top - 2 * reach, bottom + 2 * reach)
      column.first = Math.max(column.first, kept.first)
      column.end = Math.min(column.end, kept.end)
      if (column.end < needed.end) column.end = Math.min(needed.end, column.end + MOST_NEW)
      else column.first = Math.max(needed.first, column.first - MOST_NEW)
    }
    return isNew
  }
}

/** The cards that reach into a stretch of the column. */
function findBetween({ tops, shift, keys }: Column, from: number, to: number): { first: number; end: number } {
  const first = tops.findIndex((_top, index) => shift + (tops[index + 1] ?? Infinity) > from)
  const end = tops.findIndex((top) => shift + top >= to)
  return { first: Math.min(first, keys.length), end: end < 0 ? keys.length : Math.min(end, keys.length) }
}

const average = (values: number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length
