/** Height of a row before any has been seen. */
const FIRST_GUESS = 110
/** Rows are drawn this many screens ahead of the visible part, and behind it. */
const SCREENS_AHEAD = 1.5
const SCREENS_BEHIND = 0.5
/** Rows further away than this make room. */
const SCREENS_KEPT = 2
/** Height of the rows that are drawn together, in points: for later, and where the reader would see that they are missing. */
const DRAWN_AT_ONCE = 120
const MOST_AT_ONCE = 300
/** When more rows than this have come, who was at the end goes on from the new end. */
const MOST_FOLLOWED = 20

/** How far the drawn rows reach beyond the visible part, in points; negative where the reader sees that some are missing. */
export type Reach = { above: number; below: number; screen: number }

/** Chooses the rows of a conversation that are drawn: those around the reader, without a gap. */
export class RowRange {
  keys: readonly string[] = []
  first = 0
  end = 0
  private readonly heights = new Map<string, number>()
  /** Height of a row that was never seen. It stays the same, or all places would move. */
  private usual = 0

  /** `isAtEnd` tells that the reader follows what comes. */
  setKeys(keys: readonly string[], isAtEnd: boolean): void {
    const placeOf = (index: number) => keys.lastIndexOf(this.keys[index]!)
    const [first, second, last] = [placeOf(this.first), placeOf(this.first + 1), placeOf(this.end - 1)]
    const isFollowing = isAtEnd && this.end === this.keys.length
    this.keys = keys
    const isElsewhere = isFollowing && keys.length - last > MOST_FOLLOWED
    if (first < 0 || last < first || isElsewhere) {
      this.first = this.end = keys.length
      return
    }
    // The line of a day moves up when older messages of that day come.
    this.first = second > first + 1 ? second : first
    this.end = isFollowing ? keys.length : last + 1
  }

  /** Takes in how high rows are. */
  learn(heights: ReadonlyMap<string, number>): void {
    heights.forEach((height, key) => this.heights.set(key, height))
    this.usual ||= average([...heights.values()])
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
    if (above < -screen && this.first > 0) return this.restart(this.reach(this.first, Math.min(0, over + screen)), -MOST_AT_ONCE)
    if (below < -screen && this.end < this.keys.length)
      return this.restart(this.reach(this.end, Math.max(0, -under - screen)), MOST_AT_ONCE)
    const overMissing = (isUpwards || lead === 0 ? SCREENS_AHEAD : SCREENS_BEHIND) * screen - over
    const underMissing = (isUpwards || lead === 0 ? SCREENS_BEHIND : SCREENS_AHEAD) * screen - under
    const isSeen = over < 0 || under < 0
    const most = isSeen ? MOST_AT_ONCE : DRAWN_AT_ONCE
    const canGoUp = overMissing > 0 && this.first > 0
    const canGoDown = underMissing > 0 && this.end < this.keys.length
    if (!canGoUp && !canGoDown) return false
    if (canGoUp && (!canGoDown || over < under)) this.first = this.reach(this.first, -most)
    else this.end = this.reach(this.end, most)
    return true
  }

  /** Lets go of rows that are far away, and tells whether there were any. Their heights have to be known. */
  shrink({ above, below, screen }: Reach): boolean {
    const far = SCREENS_KEPT * screen
    if (Math.min(above, below) < -screen) return false
    if (above > far) this.first = this.reach(this.first, above - far)
    if (below > far) this.end = this.reach(this.end, far - below)
    return Math.max(above, below) > far
  }

  /** Draws the rows around one, and no others. */
  show(index: number, screen: number): void {
    this.first = this.reach(index, -screen)
    this.end = this.reach(index, screen)
  }

  /** The reader has left the drawn rows behind: draws others, from a place on. */
  private restart(from: number, points: number): boolean {
    const next = this.reach(from, points)
    // He may even have left the conversation: heights that nobody has seen are guesses.
    const to = next === from ? this.reach(from, -points) : next
    this.first = Math.min(from, to)
    this.end = Math.max(from, to)
    return from !== to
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
    return this.heights.get(this.keys[index]!) ?? (this.usual || FIRST_GUESS)
  }
}

const average = (values: number[]): number => values.reduce((sum, value) => sum + value, 0) / (values.length || 1)
