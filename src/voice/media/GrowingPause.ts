const FIRST_MS = 1_000
const LONGEST_MS = 10_000

/** Tries again after a second, then after two, four and eight, then every ten. */
export class GrowingPause {
  private failures = 0
  private timer: ReturnType<typeof setTimeout> | undefined

  get isFirst(): boolean {
    return this.failures === 0
  }

  /** Takes the place of what was to be tried before. */
  before(attempt: () => void): void {
    clearTimeout(this.timer)
    this.timer = setTimeout(attempt, Math.min(FIRST_MS * 2 ** this.failures, LONGEST_MS))
    this.failures += 1
  }

  /** It has worked: the next pause is a short one. */
  reset(): void {
    this.failures = 0
  }

  end(): void {
    clearTimeout(this.timer)
  }
}
