import type { VoiceEntry, VoiceStay as Stay } from './types'
import { VoiceStay } from './VoiceStay'

let stay: VoiceStay | undefined

/** Starts the sound of a stay in a voice room. A user is in one room at a time. */
export function createJanusSession(entry: VoiceEntry): Stay {
  webRtcLeaveRoom()
  stay = new VoiceStay(entry)
  return stay
}

/** Ends the stay that runs, if any does. Whoever holds his own stay ends that. */
export function webRtcLeaveRoom(): void {
  stay?.webRtcLeaveRoom()
  stay = undefined
}
