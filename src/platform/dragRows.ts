/** Does nothing: on a phone, fingers scroll the rows. */
export const dragRows = (): void => {}
