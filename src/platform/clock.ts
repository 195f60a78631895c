import { settings } from '@/settings'

/** The app's one clock, in epoch milliseconds. Everything that asks for the time asks here. */
export function now(): number {
  return Date.now() + settings.clockShift
}
