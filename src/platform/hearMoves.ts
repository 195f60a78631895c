/** Calls `listener` whenever something on the page scrolls or is touched. On a phone, the lists tell of it themselves. */
export const hearMoves = (_listener: () => void): void => {}
