import type Janus from './Janus'
import type { EndCallbacks } from './Janus'
import { startVolumeMonitor, type LevelCallback, type VolumeMonitor } from './levelMonitor'
import { applyAnswer, cleanUp, describe, idleMedia, type AnswerOptions, type DescriptionOptions } from './negotiation'
import { sendTones, type Tones } from './tones'
import type { Description, GatewayMessage } from './transport'

/** What a handle tells whoever attached it. */
type HandleCallbacks = {
  /** The microphone is about to be asked for. */
  consentDialog(isOn: true): void
  mediaState(type: string | undefined, isReceiving: boolean | undefined): void
  /** The way of the sound stands, or the gateway has ended it. */
  webrtcState(isUp: boolean): void
  onmessage(data: unknown, jsep?: Description): void
  /** The stream when it is there; each of its tracks, with false, when it goes. */
  onlocalstream(media: MediaStream | MediaStreamTrack, isOn?: false): void
  onremotestream(track: MediaStreamTrack, mid: string | null, isOn: true): void
  ondata(data: unknown): void
  ondataopen(): void
  oncleanup(): void
  ondetached(): void
}

export type AttachOptions = Partial<HandleCallbacks> & {
  plugin: string
  success?(handle: PluginHandle): void
  error?(text: string): void
}

type MessageOptions = { message: object; jsep?: Description; success?(data?: unknown): void; error?(text: string): void }

/** One use of a gateway's plugin, with a connection of its own for the sound. */
export class PluginHandle {
  readonly session: Janus
  readonly plugin: string
  readonly id: number
  readonly callbacks: Partial<HandleCallbacks>
  webrtcStuff = idleMedia()
  volumeMonitor: VolumeMonitor | undefined

  constructor(session: Janus, id: number, options: AttachOptions) {
    this.session = session
    this.id = id
    this.plugin = options.plugin
    this.callbacks = options
  }

  getId = (): number => this.id
  getPlugin = (): string => this.plugin

  get isAttached(): boolean {
    return this.session.pluginHandles.get(this.id) === this
  }

  /** Something that the gateway says of this handle. */
  hear({ janus, plugindata, jsep, type, receiving }: GatewayMessage): void {
    const { onmessage, webrtcState, mediaState, ondetached } = this.callbacks
    if (janus === 'event' && plugindata) onmessage?.(plugindata.data, jsep)
    else if (janus === 'webrtcup') webrtcState?.(true)
    else if (janus === 'media') mediaState?.(type, receiving)
    else if (janus === 'hangup') {
      webrtcState?.(false)
      this.hangup()
    } else if (janus === 'detached') {
      ondetached?.()
      this.detach()
    }
  }

  /** Asks the plugin. What it answers later comes to `onmessage`. */
  send({ message, jsep, success, error }: MessageOptions): void {
    if (!this.session.isConnected()) return error?.('Is the gateway down? (connected=false)')
    const reply = (answer: GatewayMessage) => {
      if (answer.janus === 'success') success?.(answer.plugindata?.data)
      else if (answer.janus === 'ack') success?.()
      else error?.(answer.error ? `${answer.error.code} ${answer.error.reason}` : 'Unknown error')
    }
    this.session.send('message', { body: message, jsep }, this.id, { reply, fail: (status) => error?.(`${status}: `) })
  }

  createOffer = (options: DescriptionOptions): Promise<void> => describe(this, options)
  createAnswer = (options: DescriptionOptions): Promise<void> => describe(this, options)
  handleRemoteJsep = (options: AnswerOptions): Promise<void> => applyAnswer(this, options)

  /** Ends the sound. The handle can offer or answer afresh. */
  hangup(tellsGateway = false): void {
    if (!this.isAttached) return
    if (tellsGateway) this.session.send('hangup', {}, this.id)
    cleanUp(this)
  }

  detach({ success, error }: EndCallbacks = {}): void {
    this.hangup()
    if (!this.session.isConnected()) return error?.('Is the gateway down? (connected=false)')
    const end = () => {
      this.session.pluginHandles.delete(this.id)
      success?.()
    }
    this.session.send('detach', {}, this.id, { reply: end, fail: end })
  }

  startVolumeMonitor(handleId: number, multiplier: number, tell: LevelCallback): void {
    const watched = this.session.pluginHandles.get(Number(handleId))
    if (watched) startVolumeMonitor(watched, multiplier, (level) => tell(level, handleId))
  }

  stopVolumeMonitor(handleId: number): void {
    this.session.pluginHandles.get(Number(handleId))?.endVolumeMonitor()
  }

  /** Works on a detached handle, too. */
  endVolumeMonitor(): void {
    clearInterval(this.volumeMonitor?.timer)
    this.volumeMonitor = undefined
  }

  /** Levels are told by the monitor alone. */
  getVolume = (): number => 0

  /** Counts pictures, and no room has any. */
  getBitrate(): string {
    if (!this.isAttached) return 'Invalid handle'
    if (!this.webrtcStuff.pc) return 'Invalid PeerConnection'
    return this.webrtcStuff.remoteStream ? '0 kbits/sec' : 'Remote stream unavailable'
  }

  isAudioMuted = (): boolean => !this.localTrack('audio')?.enabled
  muteAudio = (): boolean => this.enable('audio', false)
  unmuteAudio = (): boolean => this.enable('audio', true)
  isVideoMuted = (): boolean => !this.localTrack('video')?.enabled
  muteVideo = (): boolean => this.enable('video', false)
  unmuteVideo = (): boolean => this.enable('video', true)

  data({ text, success, error }: EndCallbacks & { text?: string }): void {
    if (!this.isAttached) return error?.('Invalid handle')
    if (!text) return error?.('Invalid text')
    this.webrtcStuff.dataChannel?.send(text)
    success?.()
  }

  dtmf({ dtmf, success, error }: EndCallbacks & { dtmf?: Tones }): void {
    const failure = this.isAttached ? sendTones(this.webrtcStuff, dtmf) : 'Invalid handle'
    if (failure) error?.(failure)
    else success?.()
  }

  private localTrack(kind: 'audio' | 'video'): MediaStreamTrack | undefined {
    const { pc, myStream } = this.webrtcStuff
    if (!this.isAttached || !pc) return undefined
    return kind === 'audio' ? myStream?.getAudioTracks()[0] : myStream?.getVideoTracks()[0]
  }

  private enable(kind: 'audio' | 'video', isOn: boolean): boolean {
    const track = this.localTrack(kind)
    if (track) track.enabled = isOn
    return Boolean(track)
  }
}
