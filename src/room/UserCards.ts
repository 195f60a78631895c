import { observable, runInAction } from 'mobx'
import type { RoomUserInfo } from '@/base/records'
import { readUserCards } from '@/people/readUserCards'
import { gather } from './gather'

/** New members come with the room's next reading, so that one look-up serves both. */
const MOMENT_MS = 300
const AGAIN_MS = 5000

/** The cards of everybody met in a room, each looked up once. Whoever shows one is drawn again when it comes. */
export class UserCards {
  private readonly cards = observable.map<string, RoomUserInfo>(undefined, { deep: false })
  private readonly known = new Set<string>()
  private wanted: string[] = []
  private isOver = false
  /** The first cards are waited for. */
  private readonly lookUp = gather(
    () => this.read(),
    () => (this.cards.size > 0 ? MOMENT_MS : 0),
  )

  get all(): RoomUserInfo[] {
    return [...this.cards.values()]
  }

  find(userId: string): RoomUserInfo | undefined {
    return this.cards.get(userId)
  }

  want(userIds: readonly string[]): void {
    const unknown = new Set(userIds.filter((userId) => userId && !this.known.has(userId)))
    if (unknown.size === 0) return
    unknown.forEach((userId) => this.known.add(userId))
    this.wanted.push(...unknown)
    void this.lookUp()
  }

  end(): void {
    this.isOver = true
  }

  private async read(): Promise<void> {
    if (this.isOver) return
    const userIds = this.wanted.splice(0)
    try {
      const cards = await readUserCards(userIds)
      runInAction(() => cards.forEach((card) => this.cards.set(String(card.userId), card)))
    } catch {
      // Their messages are there already, and would stay without a name.
      this.wanted.push(...userIds)
      setTimeout(() => void this.lookUp(), AGAIN_MS)
    }
  }
}
