import { JANUS_ERROR_CODES } from '@/base/codes'
import { emitEvent } from '@/base/events'
import { recordsOf } from '@/base/recordsOf'
import Janus from './gateway/Janus'
import type { PluginHandle } from './gateway/PluginHandle'
import type { Description } from './gateway/transport'
import { startSpeakingMonitor } from './ownLevel'
import { RemoteFeed } from './RemoteFeed'
import { ROOM_PLUGIN, type Publisher, type RoomEvent } from './roomPlugin'
import type { JanusRoomInfo, JanusUserInfo } from './types'

/** Who has not joined by then never will. */
const JOIN_MS = 15_000

type ConferenceEvents = {
  onJoined(): void
  /** The sound has broken off, both ways. */
  onBroken(): void
  /** The gateway has the user in this room already, perhaps from a stay whose end it has missed. */
  onIdExists(): void
}

/** The user in the conference of a room, over one session on the gateway. It tells nothing any more once it is left. */
export class Conference {
  isJoined = false
  private readonly room: JanusRoomInfo
  private readonly user: JanusUserInfo
  private readonly events: ConferenceEvents
  private readonly feeds = new Map<string, RemoteFeed>()
  private session: Janus | undefined
  private publisher: PluginHandle | undefined
  private privateId: number | undefined
  private isOpen = false
  private endSpeakingMonitor: (() => void) | undefined
  private failToPublish: (failure?: unknown) => void = () => {}
  private patience: ReturnType<typeof setTimeout> | undefined
  private isOver = false

  constructor(room: JanusRoomInfo, user: JanusUserInfo, events: ConferenceEvents) {
    this.room = room
    this.user = user
    this.events = events
  }

  start(): void {
    this.patience = setTimeout(() => this.breakOff(), JOIN_MS)
    this.session = new Janus({
      server: this.room.serverUrl,
      apisecret: this.room.apiSecret,
      success: () => this.join(),
      error: () => this.breakOff(),
    })
  }

  get isPublished(): boolean {
    return Boolean(this.microphone)
  }

  /** Takes the microphone, and lets the others hear it while it is open. */
  publish(onFailure: (failure: unknown) => void): void {
    const { publisher } = this
    this.failToPublish = (failure) => {
      if (this.isOver) return
      publisher?.hangup(true)
      onFailure(failure)
    }
    void publisher?.createOffer({
      media: { audio: true, video: false },
      success: (jsep) => publisher.send({ message: { request: 'configure', audio: true, video: false }, jsep, error: this.failToPublish }),
      error: this.failToPublish,
    })
  }

  setMicrophone(isOpen: boolean): void {
    this.isOpen = isOpen
    const { microphone } = this
    if (microphone) microphone.enabled = isOpen
    if (isOpen && microphone) this.endSpeakingMonitor ??= this.startSpeakingMonitor(microphone)
    else {
      this.endSpeakingMonitor?.()
      this.endSpeakingMonitor = undefined
    }
  }

  /** Ends what the gateway still holds of the user elsewhere. */
  webRtcKickUser(): void {
    this.publisher?.send({ message: { request: 'kick', room: this.room.roomId, id: this.user.userId } })
  }

  /** Silent at once; `left` hears when the gateway has let go. */
  leave(left?: () => void): void {
    this.isOver = true
    clearTimeout(this.patience)
    this.setMicrophone(false)
    for (const feed of this.feeds.values()) feed.end()
    this.feeds.clear()
    this.publisher?.send({ message: { request: 'leave' } })
    // Also gives the microphone back, which must not depend on a session that may be lost.
    this.publisher?.detach()
    this.session?.destroy?.({ success: left, error: left })
  }

  private get microphone(): MediaStreamTrack | undefined {
    return this.publisher?.webrtcStuff.myStream?.getAudioTracks()[0]
  }

  private startSpeakingMonitor(microphone: MediaStreamTrack): (() => void) | undefined {
    const sender = this.publisher?.webrtcStuff.pc?.getSenders().find(({ track }) => track === microphone)
    return sender && startSpeakingMonitor(sender, (volume) => emitEvent('whichVoiceUser', { volume, userId: this.user.userId }))
  }

  private join(): void {
    this.session?.attach({
      plugin: ROOM_PLUGIN,
      success: (handle) => {
        this.publisher = handle
        const display = JSON.stringify({ nickname: this.user.nickname, platform: 'app' })
        handle.send({
          message: { request: 'join', room: this.room.roomId, ptype: 'publisher', display, id: this.user.userId },
          error: () => this.breakOff(),
        })
      },
      error: () => this.breakOff(),
      onmessage: (data, jsep) => this.hear((data as RoomEvent | null) ?? {}, jsep),
      onlocalstream: () => this.setMicrophone(this.isOpen),
      webrtcState: (isUp) => isUp || this.breakOff(),
    })
  }

  private hear(event: RoomEvent, jsep?: Description): void {
    if (this.isOver) return
    if (jsep) void this.publisher?.handleRemoteJsep({ jsep, error: this.failToPublish })
    const { videoroom, private_id, publishers, leaving, unpublished, error_code } = event
    if (videoroom === 'joined') {
      this.privateId = private_id
      this.isJoined = true
      clearTimeout(this.patience)
      this.events.onJoined()
      this.subscribeTo(publishers)
    } else if (videoroom === 'event') {
      if (error_code === JANUS_ERROR_CODES.ID_EXISTS) this.events.onIdExists()
      else if (error_code) (this.isJoined ? this.failToPublish : this.events.onBroken)()
      if (publishers) this.subscribeTo(publishers)
      else if (leaving) this.unsubscribe(leaving)
      else if (unpublished && unpublished !== 'ok') this.unsubscribe(unpublished)
    }
  }

  private subscribeTo(publishers: unknown): void {
    const { session } = this
    if (!session) return
    const room = { ...this.room, privateId: this.privateId }
    for (const publisher of recordsOf<Publisher>(publishers, 'id')) {
      this.unsubscribe(publisher.id)
      this.feeds.set(publisher.id, new RemoteFeed(session, room, publisher))
    }
  }

  private unsubscribe(feedId: string): void {
    this.feeds.get(feedId)?.end()
    this.feeds.delete(feedId)
  }

  private breakOff(): void {
    if (!this.isOver) this.events.onBroken()
  }
}
