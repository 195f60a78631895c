import type { RoomUserInfo } from '@/base/records'
import { recordsOf } from '@/base/recordsOf'
import { ask } from '@/net/ask'

/** Loads users for their cards. The result is in the order of the service and lacks unknown users. */
export const requestUserCards = async (userIds: readonly string[]): Promise<RoomUserInfo[]> =>
  userIds.length === 0
    ? []
    : recordsOf<RoomUserInfo>(await ask('usersBatchListRequest', [...userIds]), 'userId', 'nickname', 'avatar', 'vipLevel')
