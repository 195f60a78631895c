import { useCallback, useRef, useState } from 'react'
import { closeScreen, isOpen } from '@/app/navigation'
import { emitEvent } from '@/base/events'
import { type PagedList, usePagedList } from '@/base/usePagedList'
import { followFansStore, type RelationshipRecord } from '@/people/FollowFansStore'
import { now } from '@/platform/clock'
import { snedRequestChatInviteList } from '@/room/memberRequests'
import type { RoomInfo } from '@/room/RoomInfo'

export type Friend = RelationshipRecord & { isChose?: boolean }

type Friends = {
  list: PagedList<Friend>
  hasChosen: boolean
  /** Chooses a friend, or no more. */
  flip: (friend: Friend) => void
  /** Invites the chosen ones and closes the screen, which stays as it is when that fails. */
  invite: () => Promise<void>
}

const SAME_TAP_MS = 2000

/** Those who follow the user and whom he follows, and which of them he has chosen. Another search forgets the choice. */
export function useFriends(room: RoomInfo, nickname: string, screenKey: string): Friends {
  const list = usePagedList<Friend>(nickname, (page) => followFansStore.requestRelationship(page, '1', '2', nickname))
  const { items, setItems } = list
  const [taps] = useState(() => new Map<string, number>())
  const isInviting = useRef(false)
  const chosen = items.filter(({ isChose }) => isChose)

  const flip = useCallback(
    ({ targetUserId }: Friend) =>
      setItems((friends) => {
        const isHe = (friend: Friend) => friend.targetUserId === targetUserId
        const time = now()
        const isSameTap = Math.abs(time - (taps.get(targetUserId) ?? -Infinity)) <= SAME_TAP_MS
        // While a search is on its way, rows show that are in the list no more.
        if (isSameTap || !friends.some(isHe)) return friends
        taps.set(targetUserId, time)
        return friends.map((friend) => (isHe(friend) ? { ...friend, isChose: !friend.isChose } : friend))
      }),
    [setItems, taps],
  )

  const invite = async () => {
    if (isInviting.current) return
    isInviting.current = true
    const userIds = chosen.map(({ targetUserId }) => targetUserId)
    const isDone = await snedRequestChatInviteList(room, userIds)
    isInviting.current = false
    if (!isDone) return
    if (isOpen(screenKey)) closeScreen(screenKey)
    emitEvent('inviteChatRoomOk', { userNames: chosen.map(({ targetUserNickname }) => targetUserNickname) })
  }
  return { list, hasChosen: chosen.length > 0, flip, invite }
}
