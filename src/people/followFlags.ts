import { userStore } from '@/app/UserStore'
import type { Flag } from '@/base/records'
import { recordsOf } from '@/base/recordsOf'
import { dataOr } from '@/net/outcomes'

type Relation = { targetUserId: string; relationFlag: string }

const isFollowing = (flag: unknown): boolean => ['1', '2'].includes(String(flag))

/** Whom of these the user follows; guests follow nobody. People whom the service does not know are left out. */
export async function requestFollowFlags(userIds: Iterable<unknown>): Promise<Map<string, Flag>> {
  const targetUserIdList = [...new Set([...userIds].filter(Boolean).map(String))]
  if (!userStore.isLogin) return new Map(targetUserIdList.map((id) => [id, 'n']))
  const relations = targetUserIdList.length > 0 ? await dataOr([], 'relationshipBatchGetList', { targetUserIdList, direct: '1' }) : []
  return new Map(
    recordsOf<Relation>(relations).map(({ targetUserId, relationFlag }) => [String(targetUserId), isFollowing(relationFlag) ? 'y' : 'n']),
  )
}
