/** For console lines. Queries can hold tokens and texts of users, so only the address before them is shown. */
export const withoutQuery = (url: string): string => url.split('?', 1)[0]!

/** The message alone: a failure printed whole could show what the request carried. */
export const messageOf = (failure: unknown): string => (failure instanceof Error ? failure.message : '')

/** Runs a call whose caller does not want to hear of its failure, and gives `fallback` instead. */
export async function orElse<T, F>(name: string, fallback: F, call: () => Promise<T>): Promise<T | F> {
  try {
    return await call()
  } catch (failure) {
    console.warn(`${name}: ${messageOf(failure)}`)
    return fallback
  }
}
