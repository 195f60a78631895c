/** Height of a card before any has been drawn; from then on the first ones tell. */
const FIRST_GUESS = 280
/** Cards are drawn at least this many screens ahead of the visible part, and half as many behind it. */
const SCREENS_AHEAD = 2
/** They are chosen so many times as far, and let go of further still: not every step of the scrolling changes them. */
const PLACED = 1.25
const KEPT = 1.5
/** Height that small cards may have together to be drawn at once, in points. */
const DRAWN_AT_ONCE = 300
/** So many cards that were passed are let go of at once. */
const DROPPED_AT_ONCE = 3
/** Share of each scrolled point by which a moved column returns to its place. */
const RETURN_RATE = 0.1
/** So many screens before their end, columns that were thrown past are led to end together. */
const NEAR_END = 3

export type Column = {
  keys: string[]
  /** Where each card begins, and last where the column ends. */
  tops: number[]
  /** The cards that are to be drawn; `end` is the first one after them. */
  first: number
  end: number
  /**
   * How far the column stands below its place. When something above the visible part grows, the columns move
   * instead of what the reader looks at, and return while they scroll.
   */
  shift: number
}

/** One without a `row` is a gap. */
export type Part = { key: string; row?: number; height: number }

/** Card i stands in column i mod n, each column stacked at its own heights. */
export class MasonryLayout {
  columns: Column[] = []
  /** The cards that are to be drawn: another set whenever they change. */
  drawn: ReadonlySet<string> = new Set()
  private keys: readonly string[] = []
  /** The visible part, and the columns' own start, in the scrolled content. */
  private visible = { offset: 0, height: 0 }
  /** How far was scrolled since the columns moved. */
  private scrolled = 0
  private start = 0
  private readonly heights = new Map<string, number>()
  private guess = 0
  private readonly findLead: () => number
  private readonly ahead: number

  /** `findLead` tells how much further on the list will be when a card that is drawn now can be seen, in screens. */
  constructor(findLead: () => number = () => 0, screensAhead = SCREENS_AHEAD) {
    this.findLead = findLead
    this.ahead = screensAhead
  }

  setCards(keys: readonly string[], columnCount: number): void {
    if (keys === this.keys && columnCount === this.columns.length) return
    const known = keys[0] === this.keys[0] ? this.columns : []
    // New cards came in front: what shows keeps its place.
    const places = known.length === 0 && keys.includes(this.keys[0]!) ? this.placesInView() : undefined
    this.keys = keys
    this.columns = Array.from({ length: columnCount }, (_, position) => {
      const column = {
        first: 0,
        end: 0,
        shift: 0,
        ...known[position],
        tops: [],
        keys: keys.filter((_key, index) => index % columnCount === position),
      }
      this.stack(column)
      const anchor = column.keys.findIndex((key) => places?.has(key))
      if (anchor >= 0) column.shift = this.limitShift(places!.get(column.keys[anchor]!)! - column.tops[anchor]!)
      return column
    })
    const present = new Set(keys)
    this.keepDrawn((key) => present.has(key))
    this.choosePlaces()
  }

  scrollTo({ offset, height }: { offset: number; height: number }): void {
    this.scrolled += Math.abs(offset - this.visible.offset)
    this.visible = { offset, height }
  }

  /** Lets the columns and their cards follow what was scrolled; true when something has moved or is gone. */
  follow(): boolean {
    const way = this.scrolled * RETURN_RATE
    this.scrolled = 0
    const isGone = this.choosePlaces()
    const seen = this.columns.filter((column) => this.isSeen(column))
    const end = average((seen.length > 0 ? seen : this.columns).map(endOf))
    const isMoved = this.moveColumns((column) => {
      const place = this.isEndUnsure(column) ? column.shift + end - endOf(column) : 0
      const left = place - column.shift
      return seen.includes(column) ? column.shift + Math.sign(left) * Math.min(Math.abs(left), way) : place
    })
    return (isMoved && this.choosePlaces()) || isGone || isMoved
  }

  /**
   * Takes in where the columns begin and how high the drawn cards are; true when the columns have to move for it.
   * `isUnseen` tells that the change was not drawn yet, so that what stands above the columns can still grow unnoticed.
   */
  measure(start = this.start, heightOf: (key: string) => number | undefined, isUnseen = false): boolean {
    const pushed = isUnseen && this.top > 0 ? start - this.start : 0
    this.start = start
    return this.moveColumns((column) => column.shift - pushed - this.takeHeights(column, heightOf))
  }

  /** Draws every card that shows; true when that was not all there. */
  drawVisible(): boolean {
    let isNew = false
    while (this.drawNext(0, 0) > 0) isNew = true
    return isNew
  }

  /**
   * Draws one more of the cards that have a place, the most urgent one, or a few small ones; false when all are drawn that
   * are not further than `reach` from what the reader will see, in screens.
   */
  drawNearest(reach = Infinity): boolean {
    const { lead } = this
    let height = 0
    let last: number
    do {
      last = this.drawNext(reach * this.visible.height, lead)
      height += last
    } while (last > 0 && height + last <= DRAWN_AT_ONCE)
    return height > 0
  }

  /**
   * Lets go of a few cards that a list in flight has left far behind; false when there are none. All at once, they would
   * cost the frame in which it slows down and is looked at again.
   */
  dropPassed(): boolean {
    const kept = (this.ahead / 2) * KEPT * this.visible.height
    const isDownwards = this.lead > 0
    const passed = this.columns
      .flatMap(({ keys, tops, shift, first, end }) =>
        keys.slice(first, end).filter((key, row) => {
          const behind = isDownwards ? this.top - shift - tops[first + row + 1]! : shift + tops[first + row]! - this.bottom
          return behind > kept && this.drawn.has(key)
        }),
      )
      .slice(0, DROPPED_AT_ONCE)
    return this.keepDrawn((key) => !passed.includes(key))
  }

  /** Whether one of these cards is new and begins above the visible part: its height has to be known before it is seen. */
  isAboveNew(drawn: ReadonlySet<string>): boolean {
    return this.columns.some(({ keys, tops, shift, first, end }) =>
      keys.slice(first, end).some((key, row) => shift + tops[first + row]! < this.top && drawn.has(key) && !this.heights.has(key)),
    )
  }

  /** What a column consists of: the cards that are drawn, and the gaps between them. */
  partsOf({ keys, tops, first, end }: Column, drawn = this.drawn): Part[] {
    const parts: Part[] = []
    let filled = 0
    const addGap = (key: string, to: number) => void (to > filled && parts.push({ key, height: to - filled }))
    for (let row = first; row < end; row++) {
      const key = keys[row]!
      if (!drawn.has(key)) continue
      addGap(`gap before ${key}`, tops[row]!)
      filled = tops[row + 1]!
      parts.push({ key, row, height: filled - tops[row]! })
    }
    addGap('rest', tops.at(-1)!)
    return parts
  }

  /** How far a card is from what the reader will see, in screens. */
  distanceOf(key: string): number {
    const index = this.keys.indexOf(key)
    const column = this.columns[index % this.columns.length]
    const row = Math.floor(index / this.columns.length)
    if (!column || index < 0) return 0
    const { tops, shift } = column
    const { lead } = this
    return Math.max(0, shift + tops[row]! - this.bottom - lead, this.top + lead - shift - tops[row + 1]!) / this.visible.height
  }

  /** How much is still to come below the visible part, in screens. */
  get screensLeft(): number {
    const end = Math.min(...this.columns.map(endOf))
    return (end - this.bottom) / this.visible.height
  }

  private get lead(): number {
    return this.findLead() * this.visible.height || 0
  }

  /** Where the visible part begins and ends, from the columns' own start. */
  private get top(): number {
    return this.visible.offset - this.start
  }

  private get bottom(): number {
    return this.top + this.visible.height
  }

  /**
   * Draws the card nearest to where the visible part will be `lead` points further on, none that lies behind then. Gives its
   * height, 0 without one.
   */
  private drawNext(reach: number, lead: number): number {
    let nearest = reach
    let found: string | undefined
    let height = 0
    for (const { keys, tops, shift, first, end } of this.columns) {
      for (let index = first; index < end; index++) {
        const below = shift + tops[index]! - this.bottom - lead
        const above = this.top + lead - shift - tops[index + 1]!
        const behind = lead > 0 ? above : lead < 0 ? below : 0
        const distance = Math.max(below, above)
        if (behind > 0 || distance >= nearest || this.drawn.has(keys[index]!)) continue
        nearest = distance
        found = keys[index]
        height = tops[index + 1]! - tops[index]!
      }
    }
    if (found === undefined) return 0
    this.drawn = new Set(this.drawn).add(found)
    return Math.max(1, height)
  }

  /** Nobody knows how high a column is that was thrown past. Left to guesses, one could end screens before the other. */
  private isEndUnsure(column: Column): boolean {
    return this.columns.length > 1 && this.screensLeft < NEAR_END && !this.isKnownAbove(column)
  }

  private isSeen({ keys, tops, shift, first, end }: Column): boolean {
    return keys
      .slice(first, end)
      .some((key, row) => this.drawn.has(key) && shift + tops[first + row + 1]! > this.top && shift + tops[first + row]! < this.bottom)
  }

  /** True when drawn cards are let go of. */
  private choosePlaces(): boolean {
    const { height } = this.visible
    const { lead } = this
    const from = this.top + Math.min(0, lead)
    const to = this.bottom + Math.max(0, lead)
    const isUpwards = lead < 0
    const within = (column: Column, screens: number) =>
      findBetween(column, from - (isUpwards ? screens : screens / 2) * height, to + (isUpwards ? screens / 2 : screens) * height)
    for (const column of this.columns) {
      const needed = within(column, this.ahead)
      if (needed.first >= column.first && needed.end <= column.end && column.end <= column.keys.length) continue
      const placed = within(column, this.ahead * PLACED)
      const kept = within(column, this.ahead * KEPT)
      const first = Math.min(placed.first, Math.max(column.first, kept.first))
      const end = Math.max(placed.end, Math.min(column.end, kept.end))
      Object.assign(column, { first, end })
    }
    const near = new Set(this.columns.flatMap(({ keys, first, end }) => keys.slice(first, end)))
    return this.keepDrawn((key) => near.has(key))
  }

  /** True when there were others. */
  private keepDrawn(isKept: (key: string) => boolean): boolean {
    const kept = [...this.drawn].filter(isKept)
    if (kept.length === this.drawn.size) return false
    this.drawn = new Set(kept)
    return true
  }

  /** Where the cards stand that show whole or come after. */
  private placesInView(): Map<string, number> {
    const places = this.columns.flatMap(({ keys, tops, shift }) => keys.map((key, index) => [key, shift + tops[index]!] as const))
    return new Map(places.filter(([, place]) => place >= this.top))
  }

  /** A moved column must neither show a gap at its top nor hide its first cards, so it can't move further than was scrolled. */
  private limitShift(shift: number): number {
    const most = Math.max(0, this.top)
    return Math.max(-most, Math.min(most, shift))
  }

  private moveColumns(findShift: (column: Column) => number): boolean {
    let isMoved = false
    for (const column of this.columns) {
      const shift = this.limitShift(findShift(column))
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
      const height = this.drawn.has(key) ? heightOf(key) : undefined
      if (height === undefined || Math.abs(height - (this.heights.get(key) ?? -1)) < 0.5) continue
      this.heights.set(key, height)
      isChanged = true
    }
    if (!isChanged) return 0
    // A better guess must move nothing that was passed: a list that was thrown knows few of its cards.
    if (!this.guess || this.columns.every((column) => this.isKnownAbove(column))) this.guess = average([...this.heights.values()])
    // The first card that shows whole keeps its place. While the column's top shows, that is the first of all.
    const anchor = Math.max(
      0,
      column.tops.findIndex((top) => column.shift + top >= this.top),
    )
    const oldTop = column.tops[anchor] ?? 0
    this.stack(column)
    return (column.tops[anchor] ?? 0) - oldTop
  }

  private isKnownAbove({ keys, first }: Column): boolean {
    return keys.slice(0, first).every((key) => this.heights.has(key))
  }

  private stack(column: Column): void {
    let top = 0
    column.tops = [0, ...column.keys.map((key) => (top += this.heights.get(key) ?? (this.guess || FIRST_GUESS)))]
  }
}

/** The cards that reach into a stretch of their column. */
function findBetween({ tops, shift, keys }: Column, from: number, to: number): { first: number; end: number } {
  const first = tops.findIndex((_top, index) => shift + (tops[index + 1] ?? Infinity) > from)
  const end = tops.findIndex((top) => shift + top >= to)
  return { first: Math.min(first, keys.length), end: end < 0 ? keys.length : Math.min(end, keys.length) }
}

const endOf = ({ tops, shift }: Column): number => shift + (tops.at(-1) ?? 0)

const average = (values: number[]): number => values.reduce((sum, value) => sum + value, 0) / values.length
