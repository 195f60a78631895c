/** Tells when the services can be reached again after calls were lost. */
let lostCalls = 0
const waiting = new Set<() => void>()

/** How many calls got no answer so far. */
export const countLostCalls = (): number => lostCalls

export function noteLostCall(): void {
  lostCalls++
}

export function noteAnswer(): void {
  const listeners = [...waiting]
  waiting.clear()
  listeners.forEach((listener) => listener())
}

/** Runs once, when the next answer comes. */
export const onNextAnswer = (listener: () => void): void => void waiting.add(listener)
