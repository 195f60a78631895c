/** Nine photos or many shared posts go out at once. */
const MOST_AT_ONCE = 30
const MOST_A_SECOND = 3

/** How fast users talk, in rooms and elsewhere together. */
export class Pace {
  private readonly allowances = new Map<string, { left: number; at: number }>()

  /** False for what a user says faster than anybody types. */
  mayTalk(userId: string, now: number): boolean {
    const { left, at } = this.allowances.get(userId) ?? { left: MOST_AT_ONCE, at: now }
    const allowed = Math.min(MOST_AT_ONCE, left + (Math.max(0, now - at) * MOST_A_SECOND) / 1000)
    this.allowances.set(userId, { left: allowed < 1 ? allowed : allowed - 1, at: now })
    return allowed >= 1
  }
}
