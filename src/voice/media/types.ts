/** What the room service answers to whoever enters a voice room. The secret belongs to this one stay, and in no record. */
export type JanusRoomInfo = { roomId: string | number; serverUrl: string; apiSecret: string }

/** Whom the others hear: the user, or a guest by his anonymous id. */
export type JanusUserInfo = { userId: string; nickname: string }

export type VoiceEntry = {
  room: JanusRoomInfo
  user: JanusUserInfo
  /** Asks the room service for a new answer once the sound has broken off. Nothing when there is none now: it is asked again later. */
  joinAgain: () => Promise<JanusRoomInfo | undefined>
  /**
   * The microphone has closed by itself: it was refused, or the app has left the front, where Android takes it away.
   * The seat has to show it, so the room service is to be told. It opens again by `webRtcToggleAudio(true)` alone.
   */
  onMicrophoneClosed: () => void
}

/**
 * The sound of one stay in one voice room. It never fails towards its caller, and after its end every call does nothing.
 * Who speaks how loud is told by the event "whichVoiceUser", the user himself included.
 */
export type VoiceStay = {
  /** From the first seat on, the others can hear the microphone. May come before the sound stands. */
  setInSeat(isSeated: boolean): void
  /** False silences the microphone before it returns, whatever the network does. Starts closed. */
  webRtcToggleAudio(isOpen: boolean): void
  /** Ends sound, microphone and connections, and gives the phone's loudspeaker and screen back. May come at any time, and twice. */
  webRtcLeaveRoom(): void
}
