import { useTapLimit } from './limitTaps'

/** A press handler that ignores presses within `ms` of the last accepted one and hands on no arguments. */
export const usePreventDoubleClick = (handler: () => void, ms = 1000): (() => void) => useTapLimit(() => handler(), ms)
