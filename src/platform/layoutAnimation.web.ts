export const enableLayoutAnimation = (): void => {}
export const animateNextLayout = (): void => {}
