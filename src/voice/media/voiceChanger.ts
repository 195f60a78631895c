import { findNativeModule } from '@/platform/nativeModules'

type AudioProcessor = {
  startProcessing(effect: string): unknown
  stopProcessing(): unknown
  updateEffect(effect: string): unknown
}

const processor = () => findNativeModule<AudioProcessor>('AudioProcessor2')

export const startAudioProcessing = (effect = 'robot'): unknown => processor()?.startProcessing(effect)
export const stopAudioProcessing = (): unknown => processor()?.stopProcessing()
export const updateAudioEffect = (effect: string): unknown => processor()?.updateEffect(effect)

export const startChangingVoice = (): void => void startAudioProcessing()
export const stopChangingVoice = (): void => void stopAudioProcessing()
