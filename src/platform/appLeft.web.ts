/** A page that is not in front goes on as before. */
export const onAppLeft =
  (_listener: () => void): (() => void) =>
  () => {}
