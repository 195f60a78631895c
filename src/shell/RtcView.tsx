import { type ReactElement, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { addEventListener } from '@/base/events'
import { callAudio } from '@/platform/callAudio'
import { playRemoteAudio } from '@/platform/mediaStream'
import type { AudioStream } from '@/platform/types'

type KeptStream = { announcedId: string; stream: AudioStream }

/** A refusal leaves the sound as it is. */
const requestFocus = (): void => void callAudio.requestFocus().catch(() => {})

async function startCallAudio(): Promise<void> {
  await callAudio.start()
  callAudio.setSpeakerphone(true)
  callAudio.keepScreenOn(true)
  callAudio.stopProximitySensor()
  callAudio.forceSpeakerphone(true)
  callAudio.setMicrophoneMute(false)
  requestFocus()
}

/** Keeps a voice room's remote sound playing while the user moves between screens. */
export function RtcView(): ReactElement {
  const [streams, setStreams] = useState<KeptStream[]>([])

  useEffect(() => {
    const kept = new Set<string>()
    const play = (announced: AudioStream | undefined) => {
      if (!announced) return
      if (kept.has(announced.id)) {
        // A second player would double the sound.
        for (const track of announced.getAudioTracks()) track.enabled = true
      } else {
        kept.add(announced.id)
        const stream = playRemoteAudio(announced)
        setStreams((current) => [...current, { announcedId: announced.id, stream }])
      }
      requestFocus()
    }
    const subscriptions = [addEventListener('startInCallManager', startCallAudio), addEventListener('updateRtcStream', play)]
    return () => {
      subscriptions.forEach((subscription) => subscription.remove())
      callAudio.stop()
    }
  }, [])

  return (
    <View style={styles.sink} pointerEvents="none">
      {streams.map(({ announcedId }) => (
        <View key={announcedId} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({ sink: { position: 'absolute' } })
