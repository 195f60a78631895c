import { load, save, STORED_KEYS } from '@/base/storage'

async function readList(): Promise<unknown[]> {
  try {
    const list: unknown = JSON.parse((await load(STORED_KEYS.localReadData)) ?? '[]')
    return Array.isArray(list) ? list : []
  } catch {
    return []
  }
}

let lastMark: Promise<void> = Promise.resolve()

/** The notices that were read on this device while nobody was logged in. */
export async function loadGuestReads(): Promise<ReadonlySet<unknown>> {
  await lastMark
  return new Set(await readList())
}

/** One mark after the other, or the second would forget the first. */
export function markReadByGuest(ids: readonly unknown[]): Promise<void> {
  lastMark = lastMark.then(async () => save(STORED_KEYS.localReadData, JSON.stringify([...new Set([...(await readList()), ...ids])])))
  return lastMark
}
