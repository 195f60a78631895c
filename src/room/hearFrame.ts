import { SERVER_CODES } from '@/base/codes'
import { emitEvent } from '@/base/events'
import { isRecord } from '@/base/recordsOf'
import type { ChatMessage } from './ChatMessage'
import { deepParseJSON } from './deepParseJSON'
import { adaptHistoryRowToMessage } from './readMessage'
import type { RoomPresence } from './RoomPresence'
import type { RoomVisit } from './RoomVisit'
import { viewerId } from './viewer'

const { USER_ENTER_ROOM, USER_JOIN_MIC, USER_LEAVE_MIC, USER_MUTE, USER_UNMUTE } = SERVER_CODES
const { KICK_USER, USER_LEAVE_ROOM, UPDATE_ROOM, CHANGE_GLOBAL_MUTE } = SERVER_CODES

/** After these frames the room's record has changed. */
const roomChanges: readonly number[] = [
  ...[USER_ENTER_ROOM, USER_JOIN_MIC, USER_LEAVE_MIC, USER_MUTE, USER_UNMUTE],
  ...[KICK_USER, USER_LEAVE_ROOM, UPDATE_ROOM, CHANGE_GLOBAL_MUTE],
]

const isFrame = (frame: unknown): frame is { code: number } => isRecord(frame) && 'code' in frame && typeof frame.code === 'number'

/** Does what a frame of the room service asks of whoever is in the room. Gives what it says, when it names somebody. */
export function hearFrame(text: string, visit: RoomVisit, presence: RoomPresence): ChatMessage | null {
  const frame = deepParseJSON(text)
  if (!visit.isHere || !isFrame(frame)) return null
  const message = adaptHistoryRowToMessage(frame)
  const isMe = message?.body.userId === viewerId()
  if (roomChanges.includes(frame.code)) void presence.refresh(isMe)
  if (frame.code === SERVER_CODES.KICK_USER) {
    emitEvent('isKickOut', { isMe })
    if (isMe) visit.giveNotice('kicked')
  }
  if (frame.code === SERVER_CODES.CLOSE_ROOM) visit.end()
  if (frame.code === SERVER_CODES.DUPLICATE_LOGIN) {
    emitEvent('isDuplicateLogin', { isMe: true })
    visit.giveNotice('duplicateLogin')
  }
  return message
}
