/** A browser's window is resized all the time; loading the page anew is up to its user. */
export const restartOnNewWidth = (): void => {}
export const onRestart = (_listener: () => void) => (): void => {}
