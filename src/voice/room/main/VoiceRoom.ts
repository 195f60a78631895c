import { compareStructural, computed, makeAutoObservable } from 'mobx'
import { requireLogin } from '@/app/requireLogin'
import { userStore } from '@/app/UserStore'
import { CLIENT_CODES, ERROR_MESSAGES, MESSAGE_TYPES, SERVER_CODES } from '@/base/codes'
import { addEventListener } from '@/base/events'
import type { RoomUserInfo } from '@/base/records'
import { DVToast } from '@/components/widget/DVToast'
import type { ServiceData } from '@/net/apiResponse'
import type { ChatMessage } from '@/room/ChatMessage'
import { hearFrame } from '@/room/hearFrame'
import type { MessageList } from '@/room/MessageList'
import type { RoomInfo, RoomSetupMemo } from '@/room/RoomInfo'
import { RoomPresence } from '@/room/RoomPresence'
import { isRoomClosed, RoomVisit, type RoomNotice, type RoomState, type VisitOptions } from '@/room/RoomVisit'
import { viewerId, viewerName } from '@/room/viewer'
import { createJanusSession } from '@/voice/media/mediaSession'
import type { JanusRoomInfo } from '@/voice/media/types'
import { Microphone } from './Microphone'
import { OwnerOrders } from './OwnerOrders'
import { RoomSubject } from './RoomSubject'
import { SpeakingLevels } from './seats/SpeakingLevels'
import { VisitTexts } from './VisitTexts'

const FEWEST_SEATS = 4

/** A seat that somebody has taken. */
export type Seat = { userId: string; isOpen: boolean }

/** A voice room. No drawing drives it, so that it goes on while its screen is covered. */
export class VoiceRoom {
  readonly roomId: string
  readonly microphone: Microphone
  readonly levels = new SpeakingLevels()
  readonly subject: RoomSubject
  readonly orders: OwnerOrders
  private readonly options: VisitOptions
  private readonly presence: RoomPresence
  private readonly visit: RoomVisit
  private readonly texts: VisitTexts
  private stops: (() => void)[] = []

  /** `memo` comes with a room that was just created. */
  constructor(options: VisitOptions, memo?: RoomSetupMemo) {
    this.roomId = options.roomId
    this.options = options
    this.subject = new RoomSubject(memo)
    this.presence = new RoomPresence(this.roomId, {
      onFailure: (failure) => isRoomClosed(failure) && this.visit.end(),
      onRead: (room, reading) => this.read(room, reading),
    })
    this.texts = new VisitTexts(this.roomId, options.socket, this.presence.cards)
    this.microphone = new Microphone(this.roomId, this.presence)
    this.orders = new OwnerOrders(this.roomId, this.presence)
    this.visit = new RoomVisit(options, this.presence, {
      kind: 'VOICE',
      startAnew: () => this.microphone.startAnew(),
      // Nobody waits for it: the room shows no history.
      catchUp: async () => {
        void this.microphone.tellAgain()
        void this.texts.catchUp()
      },
      onJoined: (reply) => this.startSound(reply),
      onOut: () => {
        this.microphone.end()
        this.texts.end()
      },
    })
    makeAutoObservable<this, 'options' | 'presence' | 'visit' | 'texts' | 'stops'>(
      this,
      {
        ...{ roomId: false, microphone: false, levels: false, subject: false, orders: false },
        ...{ options: false, presence: false, visit: false, texts: false, stops: false },
        seats: computed({ equals: compareStructural }),
      },
      { deep: false, autoBind: true },
    )
  }

  get state(): RoomState {
    return this.visit.state
  }
  get notice(): RoomNotice | null {
    return this.visit.notice
  }
  get messages(): MessageList {
    return this.texts.list
  }
  get info(): RoomInfo | null {
    const { info } = this.presence
    return info && { ...info, issueDetail: this.subject.issue }
  }
  get owner(): RoomUserInfo | null {
    return this.presence.owner
  }
  get isOwner(): boolean {
    return viewerId() !== '' && viewerId() === this.presence.ownerId
  }
  get isMuted(): boolean {
    return this.presence.isMuted && !this.isOwner
  }

  /** At least four, the free ones last. */
  get seats(): readonly (Seat | null)[] {
    const taken = (this.presence.info?.upUserList ?? []).map(({ userId, openSpeak }) => ({
      userId,
      isOpen: userId === viewerId() ? this.microphone.isOpen : openSpeak !== 0,
    }))
    return [...taken, ...Array<null>(Math.max(0, FEWEST_SEATS - taken.length)).fill(null)]
  }

  cardOf(userId: string): RoomUserInfo {
    return this.presence.cardOf(userId)
  }
  senderOf(message: ChatMessage): RoomUserInfo | undefined {
    return this.presence.senderOf(message)
  }

  focus(): void {
    // Not before: React may throw a room away that it has never shown.
    if (this.stops.length === 0) this.stops = [...this.visit.listen(), this.levels.listen(), ...this.listen()]
    this.visit.focus()
  }
  enter(): Promise<void> {
    return this.visit.enter()
  }
  /** Out at once; the owner's room ends for everybody. False when it goes on: he has been told why. */
  async leave(): Promise<boolean> {
    if (this.isOwner) return this.microphone.restDuring(() => this.visit.close())
    this.visit.goAway()
    return true
  }
  /** Before the room is known. */
  turnBack(): void {
    this.visit.goAway()
  }
  confirmNotice(): void {
    this.visit.confirmNotice()
  }
  destroy(): void {
    // The owner is live again when he comes back.
    if (!this.isOwner) this.microphone.abandon()
    this.visit.destroy()
    this.microphone.end()
    this.presence.cards.end()
    this.stops.forEach((stop) => stop())
  }

  /** False when nothing went out: what was typed stays. */
  say(msg: string): boolean {
    if (!requireLogin() || !msg.trim() || this.isMuted) return false
    const type = MESSAGE_TYPES.TEXT
    const frame = JSON.stringify({ code: CLIENT_CODES.SEND_MESSAGE, roomId: this.roomId, type, msg, userId: userStore.userId })
    const isSent = this.options.socket.sendMessage(frame)
    if (isSent) this.texts.sent.add({ frame, type, msg, after: this.messages.messages.findLast(({ msgId }) => msgId)?.rowKey })
    else DVToast.toast(ERROR_MESSAGES.UNKNOWN_ERROR)
    return isSent
  }

  private listen(): (() => void)[] {
    const { socket } = this.options
    socket.subscribe(this.hear)
    const pick = addEventListener('updateNewspaper', (newspaper) => void (newspaper && this.visit.isHere && this.orders.explain(newspaper)))
    return [() => socket.unsubscribe(this.hear), () => pick.remove()]
  }

  private hear(text: string): void {
    const message = hearFrame(text, this.visit, this.presence)
    if (!message) return
    const { code, body } = message
    const isMe = body.userId === viewerId()
    if (isMe && (code === SERVER_CODES.USER_MUTE || code === SERVER_CODES.USER_LEAVE_MIC)) this.microphone.shut()
    this.texts.add(message)
  }

  private read(room: RoomInfo, reading: number): void {
    this.microphone.read(room, reading)
    void this.subject.read(room, this.isOwner)
  }

  private startSound(reply: ServiceData): void {
    // Without an address the sound breaks off, and is asked for again.
    const nothing: JanusRoomInfo = { roomId: this.roomId, serverUrl: '', apiSecret: '' }
    this.microphone.begin(
      createJanusSession({
        room: { ...nothing, ...reply },
        user: { userId: viewerId(), nickname: viewerName() },
        joinAgain: (): Promise<ServiceData> => this.visit.joinAgain(),
        onMicrophoneClosed: () => void this.microphone.close(),
      }),
    )
  }
}
