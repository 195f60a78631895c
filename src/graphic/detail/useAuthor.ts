import { useState } from 'react'
import { emitEvent, EVENT_TYPES } from '@/app/base/events'
import type { Count, RelationFlag, UserInfo } from '@/app/base/records'
import { toggleFollow } from '@/app/toggles'
import { userStore } from '@/app/UserStore'
import { DVToast } from '@/components/widget/DVToast'
import { ask } from '@/net/ask'
import { requestWoithParamStr } from '@/net/client'
import { useFreshRecord } from './useFreshRecord'

/** The ranking of this month's popular ones. */
const POPULARITY = '6'

type Places = Record<string, { position?: Count } | undefined> | undefined

/** Who has written something: his profile, his place among the popular ones, and the way to follow him. For observers. */
export function useAuthor(authorId: string, tellsFeeds: boolean) {
  const question = authorId || null
  const { record: profile } = useFreshRecord<Partial<UserInfo>>(
    question,
    async () => (await requestWoithParamStr('getOtherUserinfo', authorId)).data,
  )
  const relation = useFreshRecord<{ relationFlag?: RelationFlag }>(question && `${authorId} ${userStore.userId}`, () =>
    ask('requestRelationship', { targetUserId: authorId, direct: '1' }),
  )
  const { record: rank } = useFreshRecord<{ position?: Count }>(question, async () => {
    const places = await ask<Places>('rankingInfoRequest', { keys: [POPULARITY], userId: authorId })
    return places?.[POPULARITY] ?? {}
  })

  const [followedId, setFollowedId] = useState('')
  const flag = relation.record?.relationFlag
  const isFollowed = flag === '1' || flag === '2' || followedId === authorId
  const canFollow = !isFollowed && relation.status !== 'loading' && authorId !== userStore.userId
  const follow = async (): Promise<void> => {
    if ((await toggleFollow(authorId)) !== 'y') return
    setFollowedId(authorId)
    DVToast.toast('关注成功')
    if (tellsFeeds) emitEvent(EVENT_TYPES.DETAIL_NOTE_STATUS_CHANGES, { postUserId: authorId, isFollow: 'y' })
  }
  return { profile, rank: rank?.position || null, follow: canFollow ? follow : undefined }
}
