import { act, render } from '@testing-library/react-native'
import { emitEvent } from '@/base/events'
import { callAudio } from '@/platform/callAudio'
import { playRemoteAudio } from '@/platform/mediaStream'
import { RtcView } from './RtcView'

jest.mock('@/platform/mediaStream', () => ({ playRemoteAudio: jest.fn(() => ({ id: 'own', getAudioTracks: () => [] })) }))
jest.mock('@/platform/callAudio', () => {
  const steps: string[] = []
  const record = (name: string) => (value?: unknown) => void steps.push(value === undefined ? name : `${name} ${value}`)
  return {
    callAudio: {
      steps,
      start: record('start'),
      stop: record('stop'),
      setSpeakerphone: record('speakerphone'),
      keepScreenOn: record('keep screen'),
      stopProximitySensor: record('stop sensor'),
      forceSpeakerphone: record('force speakerphone'),
      setMicrophoneMute: record('mute'),
      requestFocus: async () => {
        steps.push('focus')
        throw new Error('refused')
      },
    },
  }
})
const { steps } = callAudio as unknown as { steps: string[] }

test('a room sets up the sound, plays each stream once, and the end stops it', async () => {
  const { unmount } = await render(<RtcView />)
  await act(async () => emitEvent('startInCallManager'))
  expect(steps.splice(0)).toEqual([
    'start',
    'speakerphone true',
    'keep screen true',
    'stop sensor',
    'force speakerphone true',
    'mute false',
    'focus',
  ])

  const track = { enabled: true }
  const announced = { id: 'remote', getAudioTracks: () => [track] }
  await act(async () => emitEvent('updateRtcStream', announced))
  track.enabled = false
  await act(async () => emitEvent('updateRtcStream', announced))
  await act(async () => emitEvent('updateRtcStream'))
  expect(playRemoteAudio).toHaveBeenCalledTimes(1)
  expect(track.enabled).toBe(true)
  expect(steps.splice(0)).toEqual(['focus', 'focus'])

  await unmount()
  emitEvent('startInCallManager')
  expect(steps).toEqual(['stop'])
})
