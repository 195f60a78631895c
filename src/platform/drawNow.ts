/** Runs an update of what shows. A phone draws it with its next frame. */
export const drawNow = (update: () => void): void => update()
