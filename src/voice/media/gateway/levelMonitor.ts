import type { PluginHandle } from './PluginHandle'

const READ_MS = 200

export type VolumeMonitor = { value: number; timer: ReturnType<typeof setInterval> }
export type LevelCallback = (level: number, handleId: number) => void

type AudioStats = { type: string; kind?: string; audioLevel?: number }

/** Reads how loud the remote sound of a handle is. Runs until it is stopped, whatever becomes of the connection. */
export function startVolumeMonitor(watched: PluginHandle, multiplier: number, tell: (level: number) => void): void {
  const { pc } = watched.webrtcStuff
  if (!pc) return
  watched.endVolumeMonitor()
  const read = async () => {
    // The report of the whole connection is many times longer, and on a phone has to cross into JavaScript.
    const reports = await Promise.all(pc.getReceivers().map((receiver) => receiver.getStats()))
    if (watched.volumeMonitor !== monitor) return
    for (const report of reports) {
      report.forEach(({ type, kind, audioLevel }: AudioStats) => {
        if (!['inbound-rtp', 'track'].includes(type) || kind !== 'audio' || audioLevel === undefined) return
        monitor.value = Math.min(audioLevel * multiplier, 1)
        tell(monitor.value)
      })
    }
  }
  const monitor: VolumeMonitor = { value: 0, timer: setInterval(() => void read().catch(() => {}), READ_MS) }
  watched.volumeMonitor = monitor
}
