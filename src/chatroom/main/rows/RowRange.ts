/** Height of a row before any has been seen. */
const FIRST_GUESS = 110
/** Rows are drawn this many screens ahead of the visible part, and one less behind it. */
const SCREENS_AHEAD = 2
/** Rows further away than this make room. */
const SCREENS_KEPT = 4
/** Height of the rows that are drawn together, in points: for later, and where the reader would see that they are missing. */
const DRAWN_AT_ONCE = 120
const MOST_AT_ONCE = 300

/** How far the drawn rows reach beyond the visible part, in points; negative where the reader sees that some are missing. */
export type Reach = { above: number; below: number; screen: number }

/** Chooses the rows of a conversation that are drawn: those around the reader, without a gap. */
export class RowRange {
  keys: readonly string[] = []
  first = 0
  end = 0
  private readonly heights = new Map<string, number>()
  private seen = 0

  /** `isAtEnd` tells that the reader follows what comes. */
  setKeys(keys: readonly string[], isAtEnd: boolean): void {
    const [oldest, newest] = [this.keys[this.first], this.keys[this.end - 1]]
    const wasComplete = this.end === this.keys.length
    this.keys = keys
    const first = oldest === undefined ? -1 : keys.indexOf(oldest)
    const last = newest === undefined ? -1 : keys.lastIndexOf(newest)
    if (first < 0 || last < first) this.first = this.end = keys.length
    else Object.assign(this, { first, end: isAtEnd && wasComplete ? keys.length : last + 1 })
  }

  /** Takes in how high rows are. */
  learn(key: string, height: number): void {
    const known = this.heights.get(key)
    if (known === undefined) this.seen += height
    else this.seen += height - known
    this.heights.set(key, height)
  }

  /** The height of rows that are not drawn. */
  heightOf(first: number, end: number): number {
    let height = 0
    for (let index = first; index < end; index++) height += this.guess(index)
    return height
  }

  /**
   * Draws what is missing most, a few rows at a time. `lead` tells how much further on the reader will be when he can
   * see them, in points and negative upwards. False when nothing is missing.
   */
  grow({ above, below, screen }: Reach, lead: number): boolean {
    const [over, under] = [above + lead, below - lead]
    const isUpwards = lead < 0
    if (over < -screen || under < -screen) return this.moveBy(over < -screen ? over - screen / 2 : screen / 2 - under)
    const overMissing = (isUpwards || lead === 0 ? SCREENS_AHEAD : SCREENS_AHEAD - 1) * screen - over
    const underMissing = (isUpwards || lead === 0 ? SCREENS_AHEAD - 1 : SCREENS_AHEAD) * screen - under
    const isSeen = over < 0 || under < 0
    const most = isSeen ? MOST_AT_ONCE : DRAWN_AT_ONCE
    const canGoUp = overMissing > 0 && this.first > 0
    const canGoDown = underMissing > 0 && this.end < this.keys.length
    if (!canGoUp && !canGoDown) return false
    if (canGoUp && (!canGoDown || over < under)) this.first = this.reach(this.first, -most)
    else this.end = this.reach(this.end, most)
    return true
  }

  /** Lets go of rows that are far away. `learnHeights` is called for them before. */
  shrink({ above, below, screen }: Reach, learnHeights: (keys: readonly string[]) => void): void {
    const far = SCREENS_KEPT * screen
    if (above > far + screen) this.drop(this.first, this.reach(this.first, above - far), learnHeights)
    if (below > far + screen) this.drop(this.reach(this.end, far - below), this.end, learnHeights)
  }

  /** Draws the rows around one, and no others. */
  show(index: number, screen: number): void {
    this.first = this.reach(index, -screen)
    this.end = this.reach(index, screen)
  }

  private drop(first: number, end: number, learnHeights: (keys: readonly string[]) => void): void {
    learnHeights(this.keys.slice(first, end))
    if (first === this.first) this.first = end
    else this.end = first
  }

  /** The reader has left the drawn rows behind. */
  private moveBy(points: number): boolean {
    const index = this.reach(points < 0 ? this.first : this.end, points)
    if (index === (points < 0 ? this.first : this.end)) return false
    this.first = index
    this.end = this.reach(index, MOST_AT_ONCE)
    if (this.first === this.end) this.first = this.reach(this.end, -MOST_AT_ONCE)
    return true
  }

  /** The place so many points further on, at least one row. */
  private reach(from: number, points: number): number {
    let [index, left] = [from, Math.abs(points)]
    while (left > 0 && (points < 0 ? index > 0 : index < this.keys.length)) {
      left -= this.guess(points < 0 ? index - 1 : index)
      index += Math.sign(points)
    }
    return index
  }

  private guess(index: number): number {
    return this.heights.get(this.keys[index]!) ?? (this.heights.size > 0 ? this.seen / this.heights.size : FIRST_GUESS)
  }
}
