import type { Count, GalleryItem, NewspaperIssue, RoomUserInfo, SeriesRecord } from '@/base/records'
import { recordsOf } from '@/base/recordsOf'
import { textOf } from '@/base/texts'
import { ask, Refusal } from '@/net/ask'

/** One seat of a voice room that somebody has taken. His microphone is closed at 0. */
export type MicSeat = { userId: string; openSpeak: number }

/** A voice or text room as the room service knows it. */
export type RoomInfo = {
  roomId: string
  /** The owner. */
  userId: string
  type?: 'VOICE' | 'CHAT'
  title?: string
  note?: string
  gameType?: Count
  /** Code of the newspaper series that a voice room is about. */
  gameSerialNo?: string
  seriesName?: string
  /** The newspaper that a voice room is about, and its picture. */
  issueId?: string
  backgroundImg?: string
  /** The owner's own background. It shows while no newspaper is linked. */
  customizedImg?: string
  /** 1 while the seats of a voice room are open. */
  seatState?: number
  /** 1 while members may speak on their seats. */
  speakState?: number
  /** Everybody but the owner is silent. */
  globalMute?: boolean | number
  userNum?: number
  onlineUserList?: string[]
  upUserList?: MicSeat[]
  /** Added by the room screens: the users of `onlineUserList`, and the first four of them. */
  allOnlineUserInfo?: RoomUserInfo[]
  first4UserInfo?: RoomUserInfo[]
  /** Added by the voice room: the newspaper behind `issueId`. */
  issueDetail?: NewspaperIssue
}

/** What the owner of a voice room chose for it, with the names that the room's record lacks. */
export type RoomSetupMemo = {
  roomId: string
  gameType?: number
  gameSerialNo?: string
  gameSerialNo_gameType?: Count
  gameSerialNo_name?: string
  choseNewspaperData?: GalleryItem | SeriesRecord
  issueId?: string
  issueId_gameType?: Count
  issueId_gameSerialNo?: string
  issueId_name?: string
}

/** Without a word about it the microphone is open; whatever else is no number closes it. */
const readSeat = ({ userId, openSpeak }: Partial<MicSeat>): MicSeat => ({
  userId: textOf(userId),
  openSpeak: openSpeak == null ? 1 : Number(openSpeak) || 0,
})

/** The room as the service knows it now. Its ids are texts, whatever the service sends. */
export async function readRoom(roomId: string): Promise<RoomInfo> {
  const [room] = recordsOf<RoomInfo>([await ask('queryInfoChatRoomRequest', { roomId })], 'userId', 'title', 'note')
  if (!room) throw new Refusal('数据异常')
  const users: unknown = room.onlineUserList
  const onlineUserList = Array.isArray(users) ? users.map(textOf).filter(Boolean) : []
  const upUserList = recordsOf<Partial<MicSeat>>(room.upUserList, 'userId')
    .map(readSeat)
    .filter(({ userId }) => userId !== '')
  return { ...room, roomId: textOf(room.roomId) || roomId, userId: textOf(room.userId), onlineUserList, upUserList }
}

/** Changes the named fields and leaves the others as they are. */
export const updateRoom = (roomId: string, changes: Partial<RoomInfo>): Promise<unknown> => ask('roomUpdateRequest', { roomId, ...changes })
