import { observable, runInAction } from 'mobx'
import { userStore } from '@/app/UserStore'
import type { Flag } from '@/base/records'
import { componentsFollowFansStore } from '@/expertforum/ComponentsFollowFansStore'
import { requestFollowFlags } from '@/people/followFlags'

const GATHERING_MS = 100

/** Whom the user follows among the people in view. Those who come into view together are asked for together. */
export class ShownFollows {
  private readonly flags = observable.map<string, Flag>()
  private readonly asked = new Set<string>()
  private wanted: string[] = []

  /** Nothing until it is known. Guests follow nobody. */
  flagOf(userId: string): Flag | undefined {
    return userStore.isLogin ? this.flags.get(String(userId)) : 'n'
  }

  want(userId: string): void {
    const id = String(userId)
    if (this.asked.has(id)) return
    this.asked.add(id)
    if (this.wanted.push(id) === 1) setTimeout(() => void this.ask(), GATHERING_MS)
  }

  follow(userId: string): void {
    void componentsFollowFansStore.userRelationshipAction(userId)
  }

  set(userId: string, flag: Flag): void {
    runInAction(() => this.flags.set(String(userId), flag))
  }

  /** Somebody else follows other people. */
  startAnew(): void {
    this.wanted = [...this.asked]
    runInAction(() => this.flags.clear())
    void this.ask()
  }

  private async ask(): Promise<void> {
    const ids = this.wanted
    this.wanted = []
    const answer = await requestFollowFlags(ids)
    runInAction(() => answer.forEach((flag, id) => this.flags.has(id) || this.flags.set(id, flag)))
    // Whoever is drawn anew is asked for again.
    ids.forEach((id) => answer.has(id) || this.asked.delete(id))
  }
}
