import type { RoomUserInfo } from '@/base/records'
import { useFreshList } from '@/base/useFreshList'
import type { PagedList } from '@/base/usePagedList'
import { roomKickRequest } from '@/room/memberRequests'
import { readMembers } from './readMembers'

/** The room service sends no more at once. With less, a quick finger would reach the end of the list before the next page. */
const PAGE = 100

type Members = {
  list: PagedList<RoomUserInfo>
  /** Tells whether the member is out of the room; when not, the user has been told why. */
  remove: (userId: string) => Promise<boolean>
}

/** The members of a room whose names match. */
export function useMembers(roomId: string, nickname: string): Members {
  const list = useFreshList(JSON.stringify([roomId, nickname]), (page) => readMembers(roomId, nickname, page, PAGE), {
    size: PAGE,
    idOf: ({ userId }) => userId,
  })
  const remove = async (userId: string) => {
    const isOut = await roomKickRequest(roomId, [userId])
    if (isOut) list.setItems((members) => members.filter((member) => member.userId !== userId))
    return isOut
  }
  return { list, remove }
}
