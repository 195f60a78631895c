import { observable, runInAction } from 'mobx'
import { addEventListener } from '@/base/events'
import { now } from '@/platform/clock'

/** Levels come five times a second for each speaker. All of a moment are shown together: each showing costs the page a frame. */
const SHOWING_MS = 200
/** Who is not heard of for so long is silent. */
const SILENT_MS = 1000

/** Nobody sees the difference to the next tenth. */
const inTenths = (volume: number): number => Math.ceil(volume * 10) / 10

/** How loud everybody speaks, from 0 to 1. Each reader is told of his own speaker alone. */
export class SpeakingLevels {
  private readonly volumes = observable.map<string, number>()
  private readonly heard = new Map<string, { volume: number; at: number }>()
  private showing: ReturnType<typeof setTimeout> | undefined

  of(userId: string): number {
    return this.volumes.get(userId) ?? 0
  }

  /** Gives the way to stop. */
  listen(): () => void {
    const subscription = addEventListener('whichVoiceUser', ({ userId, volume }) => {
      this.heard.set(userId, { volume: inTenths(volume), at: now() })
      this.showing ??= setTimeout(() => this.show(), SHOWING_MS)
    })
    return () => {
      subscription.remove()
      clearTimeout(this.showing)
    }
  }

  private show(): void {
    runInAction(() =>
      this.heard.forEach(({ volume, at }, userId) => {
        if (volume > 0 && now() - at < SILENT_MS) return this.volumes.set(userId, volume)
        this.volumes.delete(userId)
        this.heard.delete(userId)
      }),
    )
    this.showing = this.heard.size > 0 ? setTimeout(() => this.show(), SHOWING_MS) : undefined
  }
}
