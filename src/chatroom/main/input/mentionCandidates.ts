import type { RoomUserInfo } from '@/base/records'

/** Whom the text under way can mention. `query` is null while nobody is being mentioned. */
export function mentionCandidates(pool: readonly RoomUserInfo[], ownId: string, query: string | null): RoomUserInfo[] {
  if (query === null) return []
  const wanted = query.trim().toLowerCase()
  return pool.filter(({ userId, nickname }) => nickname && String(userId) !== ownId && nickname.toLowerCase().includes(wanted))
}
