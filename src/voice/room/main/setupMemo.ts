import type { NewspaperIssue } from '@/base/records'
import { isRecord } from '@/base/recordsOf'
import { load, save, STORED_KEYS } from '@/base/storage'
import type { RoomInfo, RoomSetupMemo } from '@/room/RoomInfo'

const isOf = (memo: RoomSetupMemo | undefined, { roomId, gameSerialNo }: RoomInfo): boolean =>
  memo !== undefined && String(memo.roomId) === roomId && String(memo.gameSerialNo) === String(gameSerialNo)

/** The names that a room's own record lacks come from its newspaper and from the first memo before that is about the same series. */
export function setupMemoOf(room: RoomInfo, issue?: NewspaperIssue, ...before: (RoomSetupMemo | undefined)[]): RoomSetupMemo {
  const former = before.find((memo) => isOf(memo, room))
  return {
    roomId: room.roomId,
    gameType: Number(room.gameType),
    gameSerialNo: room.gameSerialNo,
    gameSerialNo_gameType: former?.gameSerialNo_gameType ?? room.gameType,
    gameSerialNo_name: room.seriesName || former?.gameSerialNo_name || issue?.seriesName || '',
    choseNewspaperData: issue ?? former?.choseNewspaperData,
    issueId: room.issueId,
    issueId_gameType: issue?.gameType,
    issueId_gameSerialNo: issue?.seriesCode,
    issueId_name: issue?.newspaperName,
  }
}

/** The memo of the last room that the user entered as its owner. */
export async function loadSetupMemo(): Promise<RoomSetupMemo | undefined> {
  try {
    const memo: unknown = JSON.parse((await load(STORED_KEYS.saveVChatRommInfo)) ?? '')
    return isRecord(memo) ? (memo as RoomSetupMemo) : undefined
  } catch {
    return undefined
  }
}

export const saveSetupMemo = (memo: RoomSetupMemo): Promise<unknown> => save(STORED_KEYS.saveVChatRommInfo, JSON.stringify(memo))
