export const ignoreLogOverlay = (): void => {}
