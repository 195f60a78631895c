import type { Count, ForumPost } from '@/base/records'
import type { BallInfo } from '@/lottery/types'

/** A shared newspaper issue. */
export type ChatPicturePayload = {
  issueId?: string
  targetId?: string
  likeCount?: Count
  imgPath?: string
  newspaperName?: string
  seriesName?: string
  thumbnailImages?: unknown
}

/** A shared draw. What stands below `openTime` is worked out when it arrives. */
export type ChatLotteryPayload = {
  gameType?: Count
  issue?: string
  /** The drawn numbers, the special one last. */
  openNo?: Count[]
  openTime?: Count
  openCode?: BallInfo[]
  totalParity?: string
  totalSize?: string
}

/** A shared post. What stands here is added when it arrives. */
export type ChatCreationPayload = ForumPost & { id?: string; userId?: string; img?: string }

export type ChatPayload = string | ChatPicturePayload | ChatLotteryPayload | ChatCreationPayload

export type ChatBody = {
  /** The sender, or whom an event is about. */
  userId?: string
  /** One of MESSAGE_TYPES. Arrived messages have a number here. */
  type?: Count
  msg?: ChatPayload
  nickname?: string
  sid?: Count
  replyMsgId?: Count
  replyMsg?: unknown
  replyType?: Count
  atUserIds?: unknown
  atUserId?: unknown
}

/** One message of a text room, from the history or live. */
export type ChatMessage = {
  /** One of SERVER_CODES: a chat message, somebody who entered, somebody who was invited. */
  code: number
  body: ChatBody
  msgId?: Count
  sid?: Count
  /** Milliseconds. */
  createTime?: number
  replyMsgId?: Count
  replyMsg?: unknown
  replyType?: Count
  atUserIds?: unknown
  /** Names its row for as long as the room is open, also without a `msgId`. */
  rowKey: string
}

/** One entry of the column of messages. */
export type ChatDisplayItem =
  { type: 'dateSeparator'; key: string; createTime: number } | { type: 'message'; key: string; data: ChatMessage }

/** The message that the next one answers. */
export type ReplyTarget = { msgId?: string; userId?: string; previewText: string }
