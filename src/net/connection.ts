const waiting = new Set<() => void>()

/** The services answer. */
export function noteAnswer(): void {
  const listeners = [...waiting]
  waiting.clear()
  listeners.forEach((listener) => listener())
}

/** Runs once, when the next answer comes: what failed before is then worth another try. */
export const onNextAnswer = (listener: () => void): void => void waiting.add(listener)
