import { userStore } from '@/app/UserStore'
import type { RoomUserInfo } from '@/base/records'
import { DVToast } from '@/components/widget/DVToast'
import { Refusal } from '@/net/ask'
import { orElse } from '@/net/diagnostics'
import { isFollowing } from './followFlags'
import { liveChatStore } from './LiveChatStore'
import { readUserCards } from './readUserCards'

/** Whether the viewer follows somebody. Left open without an answer that tells. */
export async function isFollowed(userId: string): Promise<boolean | undefined> {
  // A guest follows nobody, and may not ask.
  if (!userStore.isLogin) return false
  try {
    const [relation] = await liveChatStore.relationshipBatchGetList([userId], '1')
    return relation && isFollowing(relation.relationFlag)
  } catch (failure) {
    if (failure instanceof Refusal) DVToast.toast(failure.message)
  }
}

/** A user, and whether the viewer follows him, which is left open for the viewer himself. Null for guests and when it can't be told. */
export async function requestUserCard(userId: string): Promise<RoomUserInfo | null> {
  const [user] = await orElse('User card', [], () => readUserCards([userId]))
  if (!user || user.userExists === false) return null
  if (String(user.userId) === userStore.userId) return user
  const isFocus = await isFollowed(user.userId)
  return isFocus === undefined ? null : { ...user, isFocus }
}
