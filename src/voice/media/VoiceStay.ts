import { emitEvent } from '@/base/events'
import { DVToast } from '@/components/widget/DVToast'
import { onAppLeft } from '@/platform/appLeft'
import { onAppActive } from '@/platform/appState'
import { now } from '@/platform/clock'
import { onRestart } from '@/platform/restartOnNewWidth'
import { Conference } from './Conference'
import { explainRefusal } from './explainRefusal'
import Janus from './gateway/Janus'
import { GrowingPause } from './GrowingPause'
import { requestMediaPermissions } from './requestMediaPermissions'
import type { JanusRoomInfo, VoiceEntry, VoiceStay as Stay } from './types'

const CALL_AUDIO_MS = 500
const MOST_RECOVERIES = 3
/** What breaks off sooner than this has not worked. */
const STEADY_MS = 10_000

/** Keeps the sound of one stay going, and the microphone as its seat has it. No drawing drives it: the room may lie under other screens. */
export class VoiceStay implements Stay {
  private readonly entry: VoiceEntry
  private room: JanusRoomInfo
  private conference: Conference | undefined
  private isSeated = false
  private isOpen = false
  /** False after a failure, until it is worth another try. */
  private mayPublish = true
  private isJoiningAgain = false
  private isAway = false
  private isOver = false
  private joinedAt = 0
  private recoveries = 0
  private permission: Promise<boolean> | undefined
  private readonly reconnection = new GrowingPause()
  private readonly publication = new GrowingPause()
  private readonly callAudio = setTimeout(() => emitEvent('startInCallManager'), CALL_AUDIO_MS)
  private readonly listeners = [
    onAppLeft(() => this.leaveFront()),
    onAppActive(() => this.comeToFront()),
    onRestart(() => this.webRtcLeaveRoom()),
  ]

  constructor(entry: VoiceEntry) {
    this.entry = entry
    this.room = entry.room
    void this.askForMicrophone()
    this.createJanusSession()
  }

  setInSeat(isSeated: boolean): void {
    if (isSeated && !this.isSeated) this.allowPublishing()
    this.isSeated = isSeated
    this.checkOnSeat()
  }

  webRtcToggleAudio(isOpen: boolean): void {
    if (isOpen && !this.isOpen) this.allowPublishing()
    this.isOpen = isOpen
    this.checkOnSeat()
  }

  webRtcLeaveRoom(): void {
    if (this.isOver) return
    this.isOver = true
    clearTimeout(this.callAudio)
    this.reconnection.end()
    this.publication.end()
    this.listeners.forEach((remove) => remove())
    this.conference?.leave()
    this.conference = undefined
    Janus.resetValue()
    emitEvent('stopInCallManager')
  }

  private createJanusSession(): void {
    // Not a word of what the messages hold: each of them carries the secret.
    if (Janus.initDone) this.janusStart()
    else Janus.init({ debug: 'all', callback: () => this.janusStart() })
  }

  private janusStart(): void {
    this.conference = new Conference(this.room, this.entry.user, {
      onJoined: () => {
        this.joinedAt = now()
        this.recoveries = 0
        this.checkOnSeat()
      },
      onBroken: () => this.breakOff(),
      onIdExists: () => this.recover(),
    })
    this.conference.start()
  }

  private checkOnSeat(): void {
    const { conference } = this
    conference?.setMicrophone(this.isSeated && this.isOpen)
    if (conference?.isJoined && this.isSeated && this.mayPublish && !conference.isPublished) void this.publish(conference)
  }

  private async publish(conference: Conference): Promise<void> {
    if (!(await this.askForMicrophone())) return this.refuseMicrophone()
    if (this.conference !== conference || !this.isSeated) return
    conference.publish((failure) => {
      if ((failure as Error | null)?.name === 'NotAllowedError') {
        explainRefusal()
        return this.refuseMicrophone()
      }
      if (this.publication.isFirst) DVToast.toast('麦克风无法使用')
      this.mayPublish = false
      this.publication.before(() => {
        this.mayPublish = true
        this.checkOnSeat()
      })
    })
  }

  private allowPublishing(): void {
    this.mayPublish = true
    this.publication.reset()
  }

  /** Entering asks, and each seat does again. */
  private askForMicrophone(): Promise<boolean> {
    this.permission ??= requestMediaPermissions().then((isGranted) => {
      this.permission = undefined
      if (!isGranted && !this.isOver) explainRefusal()
      return isGranted
    })
    return this.permission
  }

  private refuseMicrophone(): void {
    this.mayPublish = false
    this.loseMicrophone()
  }

  private loseMicrophone(): void {
    if (!this.isOpen || this.isOver) return
    this.webRtcToggleAudio(false)
    this.entry.onMicrophoneClosed()
  }

  /** Before the microphone is published there is none to lose. */
  private leaveFront(): void {
    this.isAway = true
    if (this.conference?.isPublished) this.loseMicrophone()
  }

  private comeToFront(): void {
    this.isAway = false
    if (!this.conference) void this.joinAgain()
  }

  /** Throws out the older stay, then starts again. Two devices that do this to each other have to stop some time. */
  private recover(): void {
    const { conference } = this
    if (this.recoveries === MOST_RECOVERIES) return this.breakOff()
    this.recoveries += 1
    conference?.webRtcKickUser()
    conference?.leave(() => {
      if (!this.isOver && this.conference === conference) this.createJanusSession()
    })
  }

  private breakOff(): void {
    this.conference?.leave()
    this.conference = undefined
    if (this.joinedAt && now() - this.joinedAt > STEADY_MS) this.reconnection.reset()
    this.joinedAt = 0
    const isNews = this.reconnection.isFirst
    this.reconnection.before(() => {
      // Not before: the gateway also hangs up when the room ends.
      if (isNews && !this.conference) DVToast.toast('语音已断开，正在重连')
      return this.joinAgain()
    })
  }

  /** Behind other apps nothing is tried: coming back does it, perhaps before a pause that still runs has ended. */
  private async joinAgain(): Promise<void> {
    if (this.isAway || this.isJoiningAgain || this.conference) return
    this.isJoiningAgain = true
    const room = await this.entry.joinAgain().catch(() => undefined)
    this.isJoiningAgain = false
    if (this.isOver) return
    if (!room) return this.reconnection.before(() => this.joinAgain())
    this.room = room
    this.createJanusSession()
  }
}
