import type { RoomUserInfo } from '@/base/records'
import type { ChatDisplayItem, ChatMessage, ReplyTarget } from '@/room/ChatMessage'
import type { RoomInfo } from '@/room/RoomInfo'
import type { RoomNotice, RoomState } from '@/room/RoomVisit'

export type SendOptions = {
  /** False keeps the reply target after this message. */
  clearReplyAfter?: boolean
  /** What the message answers, where that was settled before: photos go out long after the press. Else the room's reply target. */
  replyTarget?: ReplyTarget | null
}

/**
 * A text room as its screen sees it. It lives as long as the screen, also while the screen rests under another.
 * All fields are observable, and replaced whole when they change.
 */
export interface ChatRoomModel {
  readonly roomId: string
  readonly state: RoomState
  readonly info: RoomInfo | null
  /** The owner's card, a placeholder when nobody knows it. */
  readonly owner: RoomUserInfo | null
  readonly firstUsers: readonly RoomUserInfo[]
  readonly members: readonly RoomUserInfo[]
  /** The viewer: the user, else the guest that the room service knows. */
  readonly ownId: string
  readonly isOwner: boolean
  /** The viewer may not write now. */
  readonly isMuted: boolean
  readonly notice: RoomNotice | null
  /** False while nothing new can be heard. */
  readonly isConnected: boolean

  /** The messages and the days between them, oldest first. */
  readonly items: readonly ChatDisplayItem[]
  /** True until the history has been read to its beginning. */
  readonly hasMore: boolean
  /** Also while the first page is awaited. */
  readonly isLoadingOlder: boolean
  /** Counts the first pages that have come: after each the list shows its end. */
  readonly firstPages: number

  /** Counts what the viewer has sent: after each the list shows its end. */
  readonly timesSent: number
  readonly replyTarget: ReplyTarget | null
  /** Whom a message can mention: members first, then others who have written. */
  readonly mentionPool: readonly RoomUserInfo[]

  /** What the screen calls each time it comes to the front. */
  focus(): void
  /** Tries the entry again after a failure. */
  enter(): Promise<void>
  /** Leaves, or closes the room when the viewer owns it. False when that failed: the user has been told why. */
  leave(): Promise<boolean>
  /** The user has read the notice: out of the room. */
  confirmNotice(): void
  /** Asks for an older page, when there is one and none is under way. */
  loadOlder(): void
  recommend(): Promise<void>
  mute(isMuted: boolean): Promise<boolean>

  /** The sender's card, or a placeholder until it is known. Undefined for a message without a sender. */
  cardOf(message: ChatMessage): RoomUserInfo | undefined
  /** The line above a message that answers another one. */
  previewOf(message: ChatMessage): string | undefined
  /** The answered message, when it is loaded and can be shown. */
  answeredBy(message: ChatMessage): ChatMessage | undefined

  /** Makes a message the one that is answered. False when it has nothing that could be quoted. */
  answer(message: ChatMessage): boolean
  cancelReply(): void
  /** False when nothing went out: what was typed stays, and the user has been told why. */
  sendMessageBtn(msg: string, type?: number, options?: SendOptions): boolean

  /** The screen has closed. */
  destroy(): void
}
