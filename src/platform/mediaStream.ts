import { MediaStream } from 'react-native-webrtc'
import type { AudioStream } from './types'

/** A new stream of the given one's audio tracks, switched on. Enabled remote tracks play without a view. */
export function playRemoteAudio(source: AudioStream): AudioStream {
  const stream = new MediaStream()
  for (const track of source.getAudioTracks()) {
    track.enabled = true
    stream.addTrack(track as Parameters<MediaStream['addTrack']>[0])
  }
  return stream as AudioStream
}
