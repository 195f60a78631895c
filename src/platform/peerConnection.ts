import { mediaDevices, MediaStream as NativeStream, RTCPeerConnection as NativeConnection } from 'react-native-webrtc'

/** The native library keeps to the browser's interface, as far as it is used here. */
export const createPeerConnection = (configuration: RTCConfiguration): RTCPeerConnection =>
  new NativeConnection(configuration as ConstructorParameters<typeof NativeConnection>[0]) as unknown as RTCPeerConnection

export const listMediaDevices = (): Promise<MediaDeviceInfo[]> => mediaDevices.enumerateDevices() as Promise<MediaDeviceInfo[]>

export const captureMedia = (constraints: { audio: boolean; video: boolean }): Promise<MediaStream> =>
  mediaDevices.getUserMedia(constraints) as Promise<unknown> as Promise<MediaStream>

/** Gives the microphone back: here a stopped track alone keeps it. */
export const releaseCapture = (stream: MediaStream): void => (stream as unknown as NativeStream).release()

export const streamOf = (track: MediaStreamTrack): MediaStream =>
  new NativeStream([track] as unknown as ConstructorParameters<typeof NativeStream>[0]) as unknown as MediaStream

/** For a stream that `streamOf` has made: its track lives on. */
export const releaseStream = (stream: MediaStream): void => (stream as unknown as NativeStream).release(false)
