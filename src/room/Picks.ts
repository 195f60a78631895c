import { makeAutoObservable } from 'mobx'
import { now } from '@/platform/clock'

/** A second tap on the same thing within this time was meant as one. */
const PAUSE_MS = 1000

/**
 * Things chosen one after the other, at most so many. Records that share an id are the same thing. A single choice is
 * replaced by the next; several are taken back by a second tap.
 */
export class Picks<Item> {
  list: readonly Item[]
  private readonly idsOf: (item: Item) => readonly string[]
  private readonly most: number
  private readonly lastTaps = new Map<string, number>()

  constructor(idsOf: (item: Item) => readonly string[], most = Infinity, first: readonly Item[] = []) {
    this.idsOf = idsOf
    this.most = most
    this.list = first
    makeAutoObservable(this, {}, { deep: false, autoBind: true })
  }

  /** Counted from 1; 0 for what is not chosen. */
  placeOf(item: Item): number {
    const ids = this.idsOf(item)
    return 1 + this.list.findIndex((pick) => this.idsOf(pick).some((id) => ids.includes(id)))
  }

  tap(item: Item): void {
    if (this.most === 1) this.list = [item]
    else if (this.hasRested(item)) this.toggle(item)
  }

  clear(): void {
    this.list = []
  }

  private toggle(item: Item): void {
    const place = this.placeOf(item)
    if (place > 0) this.list = this.list.filter((_, index) => index !== place - 1)
    else if (this.list.length < this.most) this.list = [...this.list, item]
  }

  private hasRested(item: Item): boolean {
    const name = this.idsOf(item).join()
    const time = now()
    const hasRested = Math.abs(time - (this.lastTaps.get(name) ?? -Infinity)) > PAUSE_MS
    if (hasRested) this.lastTaps.set(name, time)
    return hasRested
  }
}
