/** Above this speed nobody can make out a picture, so none is loaded. */
const SCREENS_PER_SECOND = 2.5
const STANDSTILL_MS = 150
/** Single steps come too unevenly to tell a speed. */
const MEASURED_MS = 50

export type Flight = {
  /** Takes in a step of the scrolling, in screens. */
  move(screens: number): void
  isCalm(): boolean
  /** Runs a task when the list has slowed down, one task a frame. Gives back how to drop it. */
  whenCalm(task: () => void): () => void
}

/** Puts off what is not worth doing while a list flies by. */
export function createFlight(): Flight {
  const waiting = new Set<() => void>()
  let isFlying = false
  let way = 0
  let measuredFrom = 0
  let standstill: ReturnType<typeof setTimeout> | undefined
  let frame = 0

  const runNext = () => {
    frame = 0
    const [task] = waiting
    if (isFlying || !task) return
    waiting.delete(task)
    task()
    frame = requestAnimationFrame(runNext)
  }
  const land = () => {
    isFlying = false
    frame ||= requestAnimationFrame(runNext)
  }

  /** After a long frame the timer comes before the steps that were waiting, so it lets a frame pass. */
  const watchStandstill = () => {
    const timer = setTimeout(() => requestAnimationFrame(() => void (timer === standstill && way === 0 && land())), STANDSTILL_MS)
    standstill = timer
  }

  return {
    move(screens) {
      way += screens
      const time = performance.now()
      const duration = time - measuredFrom
      if (duration < MEASURED_MS) return
      isFlying = way / duration > SCREENS_PER_SECOND / 1000
      measuredFrom = time
      way = 0
      clearTimeout(standstill)
      if (isFlying) watchStandstill()
      else if (waiting.size > 0) land()
    },
    isCalm: () => !isFlying && waiting.size === 0,
    whenCalm(task) {
      waiting.add(task)
      if (!isFlying) land()
      return () => void waiting.delete(task)
    },
  }
}
