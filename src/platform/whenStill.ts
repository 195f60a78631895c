/** On a phone lists run beside the scripts: nothing has to wait. */
export const whenStill = async (): Promise<void> => {}
