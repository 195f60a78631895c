import { emitEvent } from '@/base/events'
import { recordsOf } from '@/base/recordsOf'
import { releaseStream, streamOf } from '@/platform/peerConnection'
import type { AudioStream } from '@/platform/types'
import type Janus from './gateway/Janus'
import type { PluginHandle } from './gateway/PluginHandle'
import type { Description } from './gateway/transport'
import { GrowingPause } from './GrowingPause'
import { parseDisplay, ROOM_PLUGIN, type Publisher, type Room, type RoomEvent } from './roomPlugin'

/** Others than this app publish much softer levels. */
const FOREIGN_MULTIPLIER = 100

/** Another speaker: heard from when he is announced until he is gone, whatever breaks in between. */
export class RemoteFeed {
  private readonly session: Janus
  private readonly room: Room
  private readonly publisher: Publisher
  private readonly pause = new GrowingPause()
  private handle: PluginHandle | undefined
  private stream: MediaStream | undefined
  private isOver = false

  constructor(session: Janus, room: Room, publisher: Publisher) {
    this.session = session
    this.room = room
    this.publisher = publisher
    this.subscribe()
  }

  /** Leaves nothing behind: no connection, no timer, no player. */
  end(): void {
    this.isOver = true
    this.pause.end()
    this.handle?.send({ message: { request: 'unsubscribe', streams: [{ feed: this.publisher.id }] } })
    this.drop()
  }

  private subscribe(): void {
    const { id: feed, streams } = this.publisher
    this.session.attach({
      plugin: ROOM_PLUGIN,
      success: (handle) => {
        if (this.isOver) return handle.detach()
        this.handle = handle
        handle.send({
          message: {
            request: 'join',
            room: this.room.roomId,
            ptype: 'subscriber',
            streams: recordsOf<{ mid: string }>(streams).map(({ mid }) => ({ feed, mid })),
            private_id: this.room.privateId,
          },
          error: () => this.tryAgain(),
        })
      },
      error: () => this.tryAgain(),
      onmessage: (data, jsep) => {
        if ((data as RoomEvent | null)?.error_code) this.tryAgain()
        else if (jsep) this.answer(jsep)
      },
      onremotestream: (track) => this.play(track),
      webrtcState: (isUp) => (isUp ? this.pause.reset() : this.tryAgain()),
      oncleanup: () => this.silence(),
    })
  }

  private answer(jsep: Description): void {
    const { handle } = this
    void handle?.createAnswer({
      jsep,
      media: { audioSend: false, video: false },
      success: (answer) => {
        handle.send({ message: { request: 'start', room: this.room.roomId }, jsep: answer })
        const multiplier = parseDisplay(this.publisher.display).platform === 'app' ? 1 : FOREIGN_MULTIPLIER
        const tell = (volume: number) => emitEvent('whichVoiceUser', { volume, userId: this.publisher.id })
        handle.startVolumeMonitor(handle.id, multiplier, tell)
      },
      error: () => this.tryAgain(),
    })
  }

  private play(track: MediaStreamTrack): void {
    this.silence()
    this.stream = streamOf(track)
    emitEvent('updateRtcStream', this.stream as AudioStream)
  }

  private silence(): void {
    if (!this.stream) return
    emitEvent('endRtcStream', this.stream as AudioStream)
    this.stream.getTracks().forEach((track) => track.stop())
    releaseStream(this.stream)
    this.stream = undefined
  }

  private tryAgain(): void {
    if (this.isOver) return
    this.drop()
    this.pause.before(() => this.subscribe())
  }

  private drop(): void {
    const { handle } = this
    this.handle = undefined
    this.silence()
    handle?.endVolumeMonitor()
    handle?.detach()
  }
}
