const READ_MS = 200
/** What is softer counts as silence, in decibels. */
const FLOOR = -50

type SourceStats = { type: string; audioLevel?: number }

/** A share of the loudest possible sound, as 0 to 1 for the eye. */
export const levelOf = (audioLevel: number): number => Math.min(Math.max((20 * Math.log10(audioLevel) - FLOOR) / -FLOOR, 0), 1)

/** Tells how loud the user speaks into a published microphone. Gives the way to end it. */
export function startSpeakingMonitor(sender: RTCRtpSender, tell: (level: number) => void): () => void {
  const read = async () => {
    const report = await sender.getStats()
    if (isOver) return
    report.forEach(({ type, audioLevel }: SourceStats) => type === 'media-source' && audioLevel !== undefined && tell(levelOf(audioLevel)))
  }
  let isOver = false
  const timer = setInterval(() => void read().catch(() => {}), READ_MS)
  return () => {
    isOver = true
    clearInterval(timer)
  }
}
