import type { AudioStream } from './types'

/** A browser plays a stream only through an audio element. */
export function playRemoteAudio(source: AudioStream): AudioStream {
  const stream = new MediaStream()
  for (const track of source.getAudioTracks()) {
    track.enabled = true
    stream.addTrack(track as MediaStreamTrack)
  }
  const player = new Audio()
  player.srcObject = stream
  player.play().catch(() => {})
  return stream
}
