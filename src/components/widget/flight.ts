/** Above this speed, in screens a second, nobody can make out a card. */
const READABLE = 2.5
/** From here on a list slows down to that while its cards are drawn. */
const NEARLY_READABLE = 6
/** Seconds that a card takes to appear, pictures aside. */
const APPEARS_IN = 0.1
/** How far a list runs on while it slows down by one screen a second, in screens. */
const RUN_OUT = 0.35
/** Single steps come too unevenly to tell a speed. */
const MEASURED_MS = 50
/** Without a step for so long, the list stands still. */
const STANDSTILL_MS = 60
/** A slow phone takes as long for a single step; after that, the next one begins another way. */
const LONGEST_STEP_MS = 150

export type Flight = {
  /** Takes in a step of the scrolling, in screens; negative upwards. */
  move(screens: number): void
  /**
   * How much further on the list will be when a card drawn now can be seen, in screens: where it has slowed
   * down enough for that.
   */
  lead(): number
  isStill(): boolean
  /** Whether the list runs so fast that what is drawn now will be gone before anybody can read it. */
  isBlur(): boolean
}

/** Follows the speed of a list, so that cards are drawn for where it will be. */
export function createFlight(): Flight {
  let speed = 0
  let way = 0
  let measuredFrom = 0
  let lastMove = 0

  const isStill = () => performance.now() - lastMove > STANDSTILL_MS

  return {
    isStill,
    isBlur: () => !isStill() && Math.abs(speed) > NEARLY_READABLE,
    move(screens) {
      // Browsers tell of the end once more, when the list has long stood still.
      if (screens === 0) return
      const time = performance.now()
      if (time - lastMove > LONGEST_STEP_MS) {
        speed = 0
        way = 0
        measuredFrom = time
      }
      lastMove = time
      way += screens
      const duration = time - measuredFrom
      if (duration < MEASURED_MS) return
      speed = (way / duration) * 1000
      way = 0
      measuredFrom = time
    },
    lead() {
      if (isStill()) return 0
      const tooFast = Math.max(0, Math.abs(speed) - READABLE)
      return speed * APPEARS_IN + Math.sign(speed) * tooFast * RUN_OUT
    },
  }
}
