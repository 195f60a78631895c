/** Taps on what has these properties leave the focus where it is. */
export const leavesFocus = {}
