import { MediaStream } from 'react-native-webrtc'
import type { AudioStream } from './types'

/** Plays the given stream's audio tracks, switched on; that needs no view. Gives the way to end it, which leaves the tracks alone. */
export function playRemoteAudio(source: AudioStream): () => void {
  const stream = new MediaStream()
  for (const track of source.getAudioTracks()) {
    track.enabled = true
    stream.addTrack(track as Parameters<MediaStream['addTrack']>[0])
  }
  return () => stream.release(false)
}
