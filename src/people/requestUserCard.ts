import { userStore } from '@/app/UserStore'
import type { RoomUserInfo } from '@/base/records'
import { recordsOf } from '@/base/recordsOf'
import { DVToast } from '@/components/widget/DVToast'
import { orElse } from '@/net/diagnostics'
import { envelopeOr } from '@/net/outcomes'
import { readUserCards } from './readUserCards'

/** Whether the viewer follows somebody. Left open without an answer that tells. */
export async function isFollowed(userId: string): Promise<boolean | undefined> {
  // A guest follows nobody, and may not ask.
  if (!userStore.isLogin) return false
  const reply = await envelopeOr(null, 'relationshipBatchGetList', { targetUserIdList: [userId], direct: '1' })
  if (reply && !reply.data) DVToast.toast('数据异常')
  const [relation] = recordsOf<{ relationFlag: unknown }>(reply?.data)
  return relation && ['1', '2'].includes(String(relation.relationFlag))
}

/** A user, and whether the viewer follows him, which is left open for the viewer himself. Null for guests and when it can't be told. */
export async function requestUserCard(userId: string): Promise<RoomUserInfo | null> {
  const [user] = await orElse('User card', [], () => readUserCards([userId]))
  if (!user || user.userExists === false) return null
  if (String(user.userId) === userStore.userId) return user
  const isFocus = await isFollowed(user.userId)
  return isFocus === undefined ? null : { ...user, isFocus }
}
