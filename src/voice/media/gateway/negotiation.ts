import { captureMedia, createPeerConnection, listMediaDevices, releaseCapture } from '@/platform/peerConnection'
import type { PluginHandle } from './PluginHandle'
import type { Candidate, Description } from './transport'

export type DescriptionOptions = {
  /** What is sent: everything that is not said to be false. */
  media?: { audio?: boolean; audioSend?: boolean; video?: boolean; videoSend?: boolean; data?: boolean }
  /** What the other side offers. Without it the handle makes an offer. */
  jsep?: Description
  /** False keeps the description back until it holds all candidates. */
  trickle?: boolean
  /** In place of the microphone. */
  stream?: MediaStream
  success?(jsep: Description): void
  error?(failure: unknown): void
}

export type AnswerOptions = { jsep?: Description; success?(): void; error?(failure: unknown): void }

/** A handle's media before its first connection, and after each. */
export const idleMedia = (trickle = true) => ({
  myStream: null as MediaStream | null,
  /** Whoever supplied the local stream ends it, too. */
  streamExternal: false,
  remoteStream: null as MediaStream | null,
  mySdp: null as string | null,
  pc: null as RTCPeerConnection | null,
  dataChannel: null as RTCDataChannel | null,
  dtmfSender: null as RTCDTMFSender | null,
  trickle,
  sdpSent: false,
  creatingOffer: false,
})

export type HandleMedia = ReturnType<typeof idleMedia>

/** Makes a local description, one for each connection. */
export async function describe(handle: PluginHandle, options: DescriptionOptions): Promise<void> {
  const { jsep, error } = options
  if (!handle.isAttached) return error?.('Invalid handle')
  const media = handle.webrtcStuff
  const isCurrent = () => handle.webrtcStuff === media
  if (!jsep && media.creatingOffer) return
  media.creatingOffer = !jsep
  try {
    if (!media.pc) {
      const stream = options.stream ?? (await capture(handle, options))
      if (!isCurrent()) {
        // The user has left while the system asked him. Nobody else would ever end the capture.
        if (stream && !options.stream) releaseCapture(stream)
        return error?.('Invalid handle')
      }
      connect(handle, stream, options)
    }
    const pc = media.pc!
    if (jsep) await pc.setRemoteDescription(jsep)
    const description = jsep ? await pc.createAnswer() : await pc.createOffer({ offerToReceiveAudio: true, offerToReceiveVideo: false })
    if (!jsep && media.mySdp) return
    media.mySdp = description.sdp ?? ''
    await pc.setLocalDescription(description)
    if (media.trickle && isCurrent()) handOver(media, { type: jsep ? 'answer' : 'offer', sdp: media.mySdp }, options)
  } catch (failure) {
    if (isCurrent()) error?.(failure)
  } finally {
    media.creatingOffer = false
  }
}

/** Takes the answer to the handle's own offer. */
export async function applyAnswer({ isAttached, webrtcStuff }: PluginHandle, { jsep, success, error }: AnswerOptions): Promise<void> {
  if (!isAttached) return error?.('Invalid handle')
  if (!jsep) return error?.('Invalid JSEP')
  if (!webrtcStuff.pc) return error?.('No PeerConnection: if this is an answer, use createAnswer and not handleRemoteJsep')
  try {
    await webrtcStuff.pc.setRemoteDescription(jsep)
    success?.()
  } catch (failure) {
    error?.(failure)
  }
}

/** Ends connection and capture, whatever fails on the way. */
export function cleanUp(handle: PluginHandle): void {
  const { myStream, streamExternal, pc, trickle } = handle.webrtcStuff
  handle.webrtcStuff = idleMedia(trickle)
  if (myStream && !streamExternal) {
    const tracks = myStream.getTracks()
    attempt(() => tracks.forEach((track) => handle.callbacks.onlocalstream?.(track, false)))
    tracks.forEach((track) => attempt(() => track.stop()))
  }
  attempt(() => pc?.close())
  if (myStream && !streamExternal) attempt(() => releaseCapture(myStream))
  handle.callbacks.oncleanup?.()
}

async function capture(handle: PluginHandle, { media, trickle }: DescriptionOptions): Promise<MediaStream | undefined> {
  handle.webrtcStuff.trickle = trickle ?? true
  const isSent = (kind: 'audio' | 'video') => !media || (media[kind] !== false && (media[`${kind}Send`] ?? true))
  if (!isSent('audio') && !isSent('video')) return undefined
  handle.callbacks.consentDialog?.(true)
  const devices = await listMediaDevices()
  return captureMedia({ audio: devices.some(({ kind }) => kind === 'audioinput'), video: false })
}

function connect(handle: PluginHandle, stream: MediaStream | undefined, options: DescriptionOptions): void {
  const { callbacks, webrtcStuff: media, session } = handle
  const pc = createPeerConnection({ iceServers: session.iceServers.map((server) => ({ ...server })) })
  Object.assign(media, { pc, myStream: stream ?? null, streamExternal: Boolean(options.stream) })

  pc.addEventListener('icecandidate', ({ candidate }) => {
    if (handle.webrtcStuff !== media) return
    if (media.trickle) {
      if (session.isConnected()) session.send('trickle', { candidate: recordOf(candidate) }, handle.id)
    } else if (!candidate && pc.localDescription) {
      const { type, sdp } = pc.localDescription
      handOver(media, { type: type as Description['type'], sdp, trickle: false }, options)
    }
  })
  pc.addEventListener('connectionstatechange', () => {
    // The gateway says so as well, but perhaps on the way that has just broken.
    if (pc.connectionState === 'failed' && handle.webrtcStuff === media) handle.hear({ janus: 'hangup' })
  })
  pc.addEventListener('track', ({ track, streams: [remoteStream], transceiver }) => {
    if (!remoteStream) return
    media.remoteStream = remoteStream
    if (track.kind === 'audio') callbacks.onremotestream?.(track, transceiver?.mid ?? null, true)
  })
  if (stream) {
    for (const track of stream.getTracks()) pc.addTrack(track, stream)
    callbacks.onlocalstream?.(stream)
  }
  if (options.media?.data) {
    media.dataChannel = pc.createDataChannel('JanusDataChannel', { ordered: false })
    media.dataChannel.onmessage = ({ data }) => callbacks.ondata?.(data)
    media.dataChannel.onopen = () => callbacks.ondataopen?.()
  }
}

function handOver(media: HandleMedia, description: Description, { success }: DescriptionOptions): void {
  if (media.sdpSent) return
  media.sdpSent = true
  success?.(description)
}

/** None means that there are no more. */
const recordOf = (candidate: RTCIceCandidate | null): Candidate =>
  candidate ? { candidate: candidate.candidate, sdpMid: candidate.sdpMid, sdpMLineIndex: candidate.sdpMLineIndex } : { completed: true }

function attempt(step: () => void): void {
  try {
    step()
  } catch {
    // The steps after it count more.
  }
}
