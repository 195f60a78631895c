import { makeAutoObservable } from 'mobx'
import { requireLogin } from '@/app/requireLogin'
import { userStore } from '@/app/UserStore'
import { CLIENT_CODES, ERROR_MESSAGES, MESSAGE_TYPES } from '@/base/codes'
import { addEventListener, type EventSubscription } from '@/base/events'
import { roomBeneath } from '@/chatroom/roomBeneath'
import { DVToast } from '@/components/widget/DVToast'
import { lotteryStore } from '@/lottery/LotteryStore'
import type { ChatMessage, ChatPayload, ReplyTarget } from '@/room/ChatMessage'
import { getAtUsers } from '@/room/mentions'
import { resolveMessageId } from '@/room/messageIds'
import { buildReplyPreviewText } from '@/room/previews'
import type { RoomSocket } from '@/room/RoomSocket'
import { SentMessages } from '@/room/SentMessages'
import type { ChatRoomModel, SendOptions } from './ChatRoomModel'
import { shareOfDraw, shareOfNewspaper } from './shares'

const { TEXT, IMAGE, PICTURE, LOTTERY, CREATION } = MESSAGE_TYPES

/** What the viewer says in a room. It shows when the service sends it back to everybody. */
export class ChatSending {
  replyTarget: ReplyTarget | null = null
  timesSent = 0
  private readonly room: Pick<ChatRoomModel, 'roomId' | 'isMuted' | 'mentionPool' | 'items'>
  readonly sent: SentMessages
  private readonly socket: RoomSocket

  constructor(room: ChatSending['room'], socket: RoomSocket) {
    this.room = room
    this.socket = socket
    this.sent = new SentMessages(socket)
    makeAutoObservable<this, 'room' | 'socket'>(this, { room: false, socket: false, sent: false }, { deep: false })
  }

  answer(message: ChatMessage): boolean {
    const previewText = buildReplyPreviewText(message)
    if (!previewText) return false
    this.replyTarget = { msgId: resolveMessageId(message) || undefined, userId: message.body.userId, previewText }
    return true
  }

  cancelReply(): void {
    this.replyTarget = null
  }

  send(msg: string, type: number = TEXT, { clearReplyAfter = true, replyTarget = this.replyTarget }: SendOptions = {}): boolean {
    if (!requireLogin() || typeof msg !== 'string' || !msg.trim()) return false
    const atUserIds = type === IMAGE ? [] : getAtUsers(msg, this.room.mentionPool, userStore.userId)
    if (!this.transmit(type, msg, replyTarget?.msgId, atUserIds)) return false
    // Another message may have been chosen while a photo was on its way.
    if (clearReplyAfter && replyTarget === this.replyTarget) this.replyTarget = null
    return true
  }

  /** What the pickers choose goes out in its order; it answers nobody and mentions nobody. */
  listenToPickers(): EventSubscription[] {
    // A room that is over says so itself, once the picker has closed.
    roomBeneath.refusal = () => (this.socket.roomId === this.room.roomId ? this.refusal() : '')
    const share = (type: number, payloads: ChatPayload[]) =>
      void (requireLogin() && payloads.every((payload) => this.transmit(type, JSON.stringify(payload))))
    return [
      addEventListener('chatRoomUpdateLottery', (draw) => {
        const game = lotteryStore.findLotteryCreateData('gameTypeCode', lotteryStore.choseLotteryType)
        share(LOTTERY, [shareOfDraw(draw, game?.gameType)])
      }),
      addEventListener('chatRoomUpdateCreation', (posts) => share(CREATION, posts.filter(Boolean))),
      addEventListener('chatRoomUpdatePicture', (newspapers) => share(PICTURE, newspapers.map(shareOfNewspaper))),
    ]
  }

  private transmit(type: number, msg: string, replyMsgId: string | null = null, atUserIds: string[] = []): boolean {
    const refusal = this.refusal()
    if (refusal) {
      DVToast.toast(refusal)
      return false
    }
    const { roomId, items } = this.room
    const message = { code: CLIENT_CODES.SEND_MESSAGE, roomId, type, msg, userId: userStore.userId }
    const frame = JSON.stringify({ ...message, replyMsgId, atUserIds: atUserIds.length > 0 ? atUserIds : null })
    this.socket.sendMessage(frame)
    this.timesSent += 1
    this.sent.add({ frame, type, msg, after: items.at(-1)?.key })
    return true
  }

  /** Why nothing can go out now. Empty when it can. */
  private refusal(): string {
    if (this.room.isMuted) return '当前群聊已开启禁言，无法发送消息'
    return this.socket.canSend() ? '' : ERROR_MESSAGES.UNKNOWN_ERROR
  }
}
