import type { RoomUserInfo } from '@/base/records'

export const nameOf = (card?: RoomUserInfo): string => (card?.userExists ? card.nickname : `游客 ${card?.userId ?? ''}`)
