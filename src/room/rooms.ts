import { singletonStore } from '@/app/SingletonStore'
import type { Count, RoomUserInfo } from '@/base/records'

/** A voice or chat room as the room lists show it. */
export type RoomListEntry = {
  roomId: string
  type?: 'VOICE' | 'CHAT'
  title?: string
  note?: string
  userNum?: number
  /** Code of the newspaper series that the room is about. */
  gameSerialNo?: Count
  userId?: string
  onlineUserList?: string[]
  /** The users of `onlineUserList`, and their avatars in the same order: the screens look them up. */
  userInfoList?: RoomUserInfo[]
  userPicList?: AvatarPath[]
}

export type AvatarPath = string | { url?: string } | null | undefined

export const pathOfAvatar = (avatar: AvatarPath): string => (typeof avatar === 'string' ? avatar : (avatar?.url ?? ''))

export function getGameSerialName(code: Count | undefined): string {
  const series = singletonStore.kvTkSerialList.find(({ seriesCode }) => String(seriesCode) === String(code))
  return series?.seriesName ?? ''
}
