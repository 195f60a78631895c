import { createFlight } from '@/components/widget/flight'
import { endDistance, type ColumnItem, type EndDistance } from '@/room/columnTypes'
import { RowRange, type Reach } from './RowRange'

/** Points from the end that still count as there. */
const NEAR = 20
/** Drawn screens before or after the visible part, before some of them are let go. */
const MOST_KEPT = 2.5
/** Screens that are free for rows above the drawn ones, if there are so many. */
const ROOM = 3
/** A turn of the mouse wheel looks like any speed. In screens. */
const MOST_LEAD = 4
/** A smooth way to a row takes the browser about this long. */
const WAY_MS = 320
const QUIET_MS = 600

/** The column of messages as the browser has it, which counts its offset from the end. */
export class ColumnView {
  scroller: HTMLElement | null = null
  box: HTMLElement | null = null
  readonly rows = new Map<string, HTMLElement>()
  readonly range = new RowRange()
  isAtEnd = true
  /** On the way back to the end: counts as there, so that nothing that comes meanwhile keeps it from arriving. */
  private isReturning = false
  /**
   * Of the whole conversation, as far as it can be told; 0 once its first row is drawn. It seldom changes: each time,
   * a list that is being thrown falls back by a step.
   */
  height = 0
  private items: readonly ColumnItem[] = []
  /** The row that is being read, and how far it stands from the end. */
  private read: { row: HTMLElement; place: number } | undefined
  private lastArrival = 0
  private readonly flight = createFlight()
  private offset = 0

  setItems(items: readonly ColumnItem[]): void {
    if (items === this.items) return
    this.items = items
    this.range.setKeys(
      items.map(({ key }) => key),
      this.isAtEnd,
    )
  }

  /** Whatever changes between the end and the row that is being read would move that row. */
  keepPlace(): void {
    const { scroller, read } = this
    if (!scroller?.clientHeight) return
    const moved = read?.row.isConnected ? this.placeOf(read.row) - read.place : 0
    if (!this.isAtEnd && Math.abs(moved) >= 1) scroller.scrollTop += moved
    const top = scroller.getBoundingClientRect().top
    const row = [...this.box!.children].find((child) => child.getBoundingClientRect().bottom > top) as HTMLElement | undefined
    this.read = row && { row, place: this.placeOf(row) }
    if (this.isAtEnd && moved <= -1) this.slideUp(-moved)
  }

  /** At the end, the others make room for a new row. In a busy room they would never come to rest. */
  private slideUp(points: number): void {
    const time = performance.now()
    if (time - this.lastArrival > QUIET_MS && points < this.scroller!.clientHeight) {
      this.box!.animate([{ transform: `translateY(${points}px)` }, { transform: 'none' }], {
        duration: 200,
        easing: 'ease-out',
      })
    }
    this.lastArrival = time
  }

  /** Pictures grow without a drawing of the column. The browser tells it before anybody sees it. */
  watchRows(): () => void {
    const { scroller } = this
    const arrive = () => this.isReturning && this.arrive()
    let isCovered = false
    const watch = new ResizeObserver(() => {
      this.keepPlace()
      const wasCovered = isCovered
      isCovered = !scroller?.clientHeight
      // The browser has forgotten the way that it was on.
      if (wasCovered && !isCovered) arrive()
    })
    watch.observe(this.box!)
    scroller?.addEventListener('scrollend', arrive)
    return () => {
      watch.disconnect()
      scroller?.removeEventListener('scrollend', arrive)
    }
  }

  /** The same also while the rows slide. */
  private placeOf(row: HTMLElement): number {
    const undrawn = this.box!.nextElementSibling!.getBoundingClientRect().height
    return row.getBoundingClientRect().top - this.box!.getBoundingClientRect().bottom - undrawn
  }

  /** Takes in where it is scrolled to; false while the screen is covered. */
  move(): boolean {
    this.keepPlace()
    const { scrollTop = 0, clientHeight = 0 } = this.scroller ?? {}
    if (clientHeight === 0) return false
    this.flight.move((scrollTop - this.offset) / clientHeight)
    this.offset = scrollTop
    this.isAtEnd = this.isReturning || scrollTop >= -NEAR
    return true
  }

  endDistance(): EndDistance {
    return endDistance(this.isAtEnd, -this.offset / (this.scroller?.clientHeight || 1))
  }

  /** On the way back the view passes places that fill one after the other. */
  isUnfilled(): boolean {
    const reach = this.reach()
    return reach !== null && this.isAtEnd && !this.isReturning && reach.above < 0 && this.range.first > 0
  }

  isNearBeginning(): boolean {
    const reach = this.reach()
    return reach !== null && this.range.first === 0 && reach.above < reach.screen
  }

  drawNext(): boolean {
    const reach = this.reach()
    if (!reach) return false
    let isChanged = false
    if (Math.max(reach.above, reach.below) > MOST_KEPT * reach.screen) {
      this.learn()
      isChanged = this.range.shrink(reach)
    }
    const lead = Math.max(-MOST_LEAD, Math.min(MOST_LEAD, this.flight.lead()))
    isChanged = this.range.grow(reach, lead * reach.screen) || isChanged
    // Whatever has changed has to be drawn: the next step measures what is there.
    return this.findHeight(reach.screen) || isChanged
  }

  /** Makes sure that the rows above have room. */
  private findHeight(screen: number): boolean {
    const { range, height } = this
    const content = this.scroller!.firstElementChild!.getBoundingClientRect()
    const needed = range.heightOf(0, range.first)
    const room = this.box!.getBoundingClientRect().top - content.top
    if (range.first === 0) this.height = 0
    else if (room < Math.min(needed, ROOM * screen)) this.height = content.height + needed - room
    return this.height !== height
  }

  /** In screens. */
  distanceOf(key: string): number {
    const [row, view] = [this.rows.get(key)?.getBoundingClientRect(), this.scroller?.getBoundingClientRect()]
    return row && view?.height ? Math.max(0, row.top - view.bottom, view.top - row.bottom) / view.height : 0
  }

  scrollToEnd(draw: () => void): void {
    const { scroller, range } = this
    if (!scroller) return
    this.isAtEnd = true
    this.isReturning = scroller.scrollTop < -NEAR
    if (range.end < range.keys.length) {
      this.learn()
      range.show(range.keys.length, scroller.clientHeight)
      draw()
      scroller.scrollTop = -scroller.clientHeight / 2
    }
    this.slideToEnd()
  }

  /** Where the list grows meanwhile, the browser ends its way by as much too early, even in sight of the end. */
  private arrive(): void {
    if (this.scroller!.scrollTop < -NEAR) this.slideToEnd()
    else this.isReturning = false
  }

  private slideToEnd(): void {
    this.scroller?.scrollBy({ top: -this.scroller.scrollTop, behavior: 'smooth' })
  }

  /** The reader has taken the list in hand. */
  stop(): void {
    this.isReturning = false
  }

  /** Brings a row to a share of the view's height. From far away, it is only the last bit of the way that is seen. */
  async scrollTo(index: number, share: number, draw: () => void): Promise<void> {
    const { scroller, range } = this
    const key = range.keys[index]
    if (!scroller || key === undefined) return
    this.stop()
    const screen = scroller.clientHeight
    const isFar = !this.rows.has(key)
    if (isFar) {
      this.learn()
      const isAbove = index < range.first
      range.show(index, screen)
      draw()
      scroller.scrollTop += this.wayTo(key, share) + (isAbove ? screen / 2 : -screen / 2)
    }
    const way = this.wayTo(key, share)
    scroller.scrollBy({ top: way, behavior: 'smooth' })
    await new Promise((resolve) => setTimeout(resolve, Math.abs(way) < 1 ? 0 : WAY_MS))
  }

  private wayTo(key: string, share: number): number {
    const [row, view] = [this.rows.get(key)!.getBoundingClientRect(), this.scroller!.getBoundingClientRect()]
    return row.top - view.top - (view.height - row.height) * share
  }

  private learn(): void {
    this.range.learn(new Map(Array.from(this.rows, ([key, row]) => [key, row.getBoundingClientRect().height])))
  }

  /** Nothing while the screen is covered. */
  private reach(): Reach | null {
    const [box, view] = [this.box?.getBoundingClientRect(), this.scroller?.getBoundingClientRect()]
    if (!box || !view?.height) return null
    return { above: view.top - box.top, below: box.bottom - view.bottom, screen: view.height }
  }
}
