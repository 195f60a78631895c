import { setTimeout as sleep } from 'node:timers/promises'
import { isDeepStrictEqual } from 'node:util'

const MOST_LOOKS = 240

/**
 * Looks at a page until it shows the same as a pause before. On a busy machine, what was scrolled moves late, and cards
 * grow when their pictures come.
 */
export async function atRest<Seen>(look: () => Promise<Seen | undefined>, pause = 500): Promise<Seen> {
  let last = await look()
  for (let looks = 0; looks < MOST_LOOKS; looks++) {
    await sleep(pause)
    const seen = await look()
    if (seen !== undefined && isDeepStrictEqual(seen, last)) return seen
    last = seen
  }
  throw new Error(`It never came to rest: ${JSON.stringify(last)}`)
}
