import type { NewspaperIssue } from '@/base/records'
import { useRecord } from '@/base/useRecord'
import { ask } from '@/net/ask'
import { readUserCards } from '@/people/readUserCards'
import { readRoom, type RoomInfo } from '@/room/RoomInfo'

/** The room with its first members and its newspaper, as far as these can be had. */
async function readWhole(roomId: string): Promise<RoomInfo> {
  const room = await readRoom(roomId)
  const { issueId, onlineUserList = [] } = room
  const [first4UserInfo, issueDetail] = await Promise.all([
    readUserCards(onlineUserList.slice(0, 4)).catch(() => []),
    issueId ? ask<NewspaperIssue>('gameTypeNewspaperIssueGetDetailByIdV1Request', { issueId }).catch(() => undefined) : undefined,
  ])
  return { ...room, first4UserInfo, issueDetail }
}

export const useVoiceRoom = (roomId: string) => useRecord(roomId, () => readWhole(roomId))
