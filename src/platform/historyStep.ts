/** Runs `act` once a step back has been taken in full. On the phone it has been at once. */
export const afterStepBack = (act: () => void): void => act()
