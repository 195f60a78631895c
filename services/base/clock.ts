const HOUR = 3_600_000
const DAY = 24 * HOUR
const BEIJING = 8 * HOUR
const WAKES = 7 * HOUR
const AWAKE = 18 * HOUR

/** The one time that all services and the app share. `shift` is added to the machine's clock. */
export type Clock = { now(): number; shift: number }

/** Without a start time the clock is the machine's own. */
export function createClock(startsAt?: string): Clock {
  const shift = startsAt ? Date.parse(startsAt) - Date.now() : 0
  if (Number.isNaN(shift)) throw new Error(`Not a time: ${startsAt}`)
  return {
    shift,
    now() {
      return Date.now() + this.shift
    },
  }
}

/** Days are counted in Beijing time from 1970-01-01, so that neighbours differ by one. */
export const dayOf = (time: number): number => Math.floor((time + BEIJING) / DAY)

export const timeOnDay = (day: number, hour: number, minute = 0): number => day * DAY - BEIJING + hour * HOUR + minute * 60_000

/** A time that stands still while people sleep, from one to seven. */
export function toWaking(time: number): number {
  const since = time + BEIJING - WAKES
  const day = Math.floor(since / DAY)
  return day * AWAKE + Math.min(since - day * DAY, AWAKE)
}

/** The way back. */
export const fromWaking = (waking: number): number => Math.floor(waking / AWAKE) * (DAY - AWAKE) + waking + WAKES - BEIJING

export const weekdayOf = (day: number): number => (day + 4) % 7

/** "2025-07-15 21:32:00" in Beijing. */
export const timeText = (time: number): string => new Date(time + BEIJING).toISOString().slice(0, 19).replace('T', ' ')

/** "2025-07-15" */
export const dayText = (day: number): string => new Date(day * DAY).toISOString().slice(0, 10)

export const yearOf = (day: number): number => new Date(day * DAY).getUTCFullYear()

export const firstDayOf = (year: number): number => Date.UTC(year, 0, 1) / DAY
