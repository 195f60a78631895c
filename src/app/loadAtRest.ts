import { whenStill } from '@/platform/whenStill'

/** Loads what nobody waits for yet, after `rest` milliseconds: one after the other, while nothing moves. Gives the way to stop it. */
export function loadAtRest<Thing>(things: readonly Thing[], load: (thing: Thing) => Promise<void>, rest: number): () => void {
  let isHere = true
  const loadAll = async () => {
    for (const thing of things) {
      await whenStill()
      if (isHere) await load(thing)
    }
  }
  const timer = setTimeout(loadAll, rest)
  return () => {
    isHere = false
    clearTimeout(timer)
  }
}
