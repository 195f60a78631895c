/**
 * One run for all calls of a moment, and never two at once: calls during a run lead to one more after it.
 * `run` never fails. The promise ends with the run that answers the call.
 */
export function gather(run: () => Promise<void>, pauseMs: () => number): () => Promise<void> {
  let next: Promise<void> | undefined
  let last = Promise.resolve()
  return () => {
    next ??= last = last.then(async () => {
      await new Promise((resolve) => setTimeout(resolve, pauseMs()))
      next = undefined
      await run()
    })
    return next
  }
}
