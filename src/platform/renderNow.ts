/** Runs a state update. Only browsers need to render it at once. */
export const renderNow = (update: () => void): void => update()
