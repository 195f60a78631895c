import type { RoomUserInfo } from '@/app/base/records'
import { domainSimpleStore } from '@/app/DomainSimpleStore'
import { recordsOf } from '@/app/base/recordsOf'
import type { RoomListEntry } from '@/home/rooms'
import { ask, askRows } from '@/net/ask'
import { dataOr } from '@/net/outcomes'
import type { TalentRecord } from '@/treasure/LiveChatStore'

type UserRoomEntry = { roomId: string | null; userId?: string; type?: string }

export type TalentInRoom = TalentRecord & { personRoom: UserRoomEntry & { roomId: string } }

const FIRST_HUNDRED = { page: 1, size: 100 }

/** The rooms with their members. `isWanted` ends the look-ups once nobody waits for them. */
export async function requestRooms(
  type: 'VOICE' | 'CHAT',
  gameType: number | undefined,
  isWanted: () => boolean,
): Promise<RoomListEntry[]> {
  const game = type === 'VOICE' && { gameType: String(gameType ?? '') }
  const query = { ...FIRST_HUNDRED, type, manageSetId: domainSimpleStore.manageSiteId, ...game }
  const rooms: RoomListEntry[] = []
  for (const room of recordsOf<RoomListEntry>(await askRows('vchatRoomListRequest', query))) {
    if (isWanted()) rooms.push(await withMembers(room))
  }
  return rooms
}

async function withMembers(room: RoomListEntry): Promise<RoomListEntry> {
  const members = await dataOr(null, 'usersBatchListRequest', room.onlineUserList ?? [])
  if (!members) return room
  const userInfoList = recordsOf<RoomUserInfo>(members)
  return { ...room, userInfoList, userPicList: userInfoList.map(({ avatar }) => avatar) }
}

/** The talents who are in a room now. */
export async function requestTalentsInRooms(talents: TalentRecord[]): Promise<TalentInRoom[]> {
  const entries = recordsOf<UserRoomEntry>(
    await ask(
      'vchatUserRoomsRequest',
      talents.map(({ userId }) => userId),
    ),
  )
  const rooms = new Map(entries.filter(({ roomId, userId }) => roomId && userId).map((entry) => [String(entry.userId), entry]))
  return talents.flatMap((talent) => {
    const personRoom = rooms.get(String(talent.userId)) as TalentInRoom['personRoom'] | undefined
    return personRoom ? [{ ...talent, personRoom }] : []
  })
}
