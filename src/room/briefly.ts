const PATIENCE_MS = 1500

/** Waits for what a screen can do without, but not for long. */
export const briefly = <Answer>(answer: Promise<Answer>): Promise<Answer | undefined> =>
  Promise.race([answer, new Promise<undefined>((resolve) => setTimeout(resolve, PATIENCE_MS))])
