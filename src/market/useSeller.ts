import { useCallback } from 'react'
import { isLoggedIn } from '@/app/isLoggedIn'
import { userStore } from '@/app/UserStore'
import type { RelationFlag, UserInfo } from '@/base/records'
import { useRecord } from '@/base/useRecord'
import { DVToast } from '@/components/widget/DVToast'
import { ask, Refusal } from '@/net/ask'
import { requestWoithParamStr } from '@/net/client'
import { orElse } from '@/net/diagnostics'

type Seller = Partial<UserInfo> & { isFollowed: boolean }

async function loadProfile(userId: string): Promise<Partial<UserInfo>> {
  const { success, data, errMessage } = await requestWoithParamStr<Partial<UserInfo>>('getOtherUserinfo', userId)
  if (success !== true) throw new Refusal(errMessage)
  return data ?? {}
}

/** A guest follows nobody. What can't be found out counts as followed: nothing asks him to follow twice. */
async function isFollowedByViewer(targetUserId: string): Promise<boolean> {
  if (!userStore.isLogin) return false
  const relation = await orElse('Relation', null, () =>
    ask<{ relationFlag?: RelationFlag }>('requestRelationship', { targetUserId, direct: '1' }),
  )
  return String(relation?.relationFlag) !== '0'
}

/** Who sells, and how the viewer stands with him. One's own profile is there already. For observers. */
export function useSeller(targetUserId: string) {
  const isOwn = userStore.isLogin && String(userStore.userInfo.userId) === String(targetUserId)
  const others = useRecord<Seller>(isOwn || !targetUserId ? null : `${targetUserId} ${userStore.userId}`, async () => {
    const [profile, isFollowed] = await Promise.all([loadProfile(targetUserId), isFollowedByViewer(targetUserId)])
    return { ...profile, isFollowed }
  })
  const { change } = others

  const follow = useCallback(() => {
    if (!isLoggedIn()) return
    void userStore.userRelationshipAction(targetUserId, (ok) => {
      if (!ok) return
      DVToast.toast('关注成功')
      change({ isFollowed: true })
    })
  }, [change, targetUserId])

  return {
    isOwn,
    profile: isOwn ? userStore.userInfo : others.record,
    isFollowed: others.record?.isFollowed ?? true,
    follow,
    retry: others.status === 'failed' ? others.refresh : undefined,
  }
}
