/** Chance that repeats itself: the same seed always gives the same throws. */
export type Dice = {
  /** A whole number; both ends can come up. */
  whole(from: number, to: number): number
  pick<T>(list: readonly T[]): T
  /** Several different entries, in the order drawn. */
  sample<T>(list: readonly T[], count: number): T[]
  chance(share: number): boolean
}

export function dice(seed: string): Dice {
  let state = 2166136261
  for (let i = 0; i < seed.length; i++) state = Math.imul(state ^ seed.charCodeAt(i), 16777619)

  const next = () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), state | 1)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
  const whole = (from: number, to: number) => from + Math.floor(next() * (to - from + 1))

  return {
    whole,
    pick: <T>(list: readonly T[]) => list[whole(0, list.length - 1)] as T,
    sample<T>(list: readonly T[], count: number) {
      const rest = [...list]
      return Array.from({ length: Math.min(count, rest.length) }, () => rest.splice(whole(0, rest.length - 1), 1)[0] as T)
    },
    chance: (share) => next() < share,
  }
}
