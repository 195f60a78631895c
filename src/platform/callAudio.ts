import { DeviceEventEmitter } from 'react-native'
import InCallManager from 'react-native-incall-manager'
import { getApiLevel } from './device'
import { requestPermission } from './permissions'

const ANDROID_12 = 31

/** Routing of sound while the user is in a voice room. */
export const callAudio = {
  /**
   * Looks for Bluetooth headsets once, so the question whether it may comes first. Without them the sound works too.
   * "video" takes the loudspeaker unless a headset is there; forcing the loudspeaker would beat every headset.
   */
  start: async (): Promise<void> => {
    if (getApiLevel() >= ANDROID_12) await requestPermission('headsets').catch(() => {})
    InCallManager.start({ media: 'video' })
  },
  /** What was asked for with `requestFocus` has to be given back by itself: until then other apps keep their music silent. */
  stop: (): void => {
    InCallManager.stop()
    void InCallManager.abandonAudioFocus().catch(() => {})
  },
  /** null gives the choice back to the system. */
  forceSpeakerphone: (on: boolean | null): void => InCallManager.setForceSpeakerphoneOn(on as boolean),
  keepScreenOn: (on: boolean): void => InCallManager.setKeepScreenOn(on),
  stopProximitySensor: (): void => InCallManager.stopProximitySensor(),
  setMicrophoneMute: (muted: boolean): void => InCallManager.setMicrophoneMute(muted),
  requestFocus: async (): Promise<void> => void (await InCallManager.requestAudioFocus()),
  /**
   * Tells when a phone call, or another app that needs the sound for a while, takes it away, and when it is given back.
   * Who takes it for good never gives it back, and is heard beside the room. Returns its own removal.
   */
  onTaken: (listener: (isTaken: boolean) => void): (() => void) => {
    const subscription = DeviceEventEmitter.addListener('onAudioFocusChange', ({ eventText }: { eventText: string }) =>
      listener(eventText === 'AUDIOFOCUS_LOSS_TRANSIENT'),
    )
    return () => subscription.remove()
  },
}
