import InCallManager from 'react-native-incall-manager'

/** Routing of sound while the user is in a voice room. */
export const callAudio = {
  start: (): void => InCallManager.start({ media: 'audio' }),
  stop: (): void => InCallManager.stop(),
  setSpeakerphone: (on: boolean): void => InCallManager.setSpeakerphoneOn(on),
  /** null gives the choice back to the system. */
  forceSpeakerphone: (on: boolean | null): void => InCallManager.setForceSpeakerphoneOn(on as boolean),
  keepScreenOn: (on: boolean): void => InCallManager.setKeepScreenOn(on),
  stopProximitySensor: (): void => InCallManager.stopProximitySensor(),
  setMicrophoneMute: (muted: boolean): void => InCallManager.setMicrophoneMute(muted),
  requestFocus: async (): Promise<void> => {
    await (InCallManager as unknown as { requestAudioFocus?: () => Promise<unknown> }).requestAudioFocus?.()
  },
}
