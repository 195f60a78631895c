const PATIENCE_MS = 200

/**
 * Waits for what the reader has turned to. When that takes a while, `clear` removes what he has left; most
 * answers are quicker, and an empty place in between would only flicker.
 */
export async function clearWhenLate<Answer>(answer: Promise<Answer>, clear: () => void): Promise<Answer> {
  const timer = setTimeout(clear, PATIENCE_MS)
  try {
    return await answer
  } finally {
    clearTimeout(timer)
  }
}
