import { type ReactElement, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { addEventListener } from '@/base/events'
import { callAudio } from '@/platform/callAudio'
import { playRemoteAudio } from '@/platform/mediaStream'
import type { AudioStream } from '@/platform/types'

/** A refusal leaves the sound as it is. */
const requestFocus = (): void => void callAudio.requestFocus().catch(() => {})

/** Keeps a voice room's remote sound playing while the user moves between screens. */
export function RtcView(): ReactElement {
  const [streamIds, setStreamIds] = useState<string[]>([])

  useEffect(() => {
    const players = new Map<string, () => void>()
    const show = () => setStreamIds([...players.keys()])
    let isInCall = false

    const startCall = async () => {
      isInCall = true
      await callAudio.start()
      // The room may have closed while the system asked for the headsets.
      if (!isInCall) return callAudio.stop()
      callAudio.keepScreenOn(true)
      callAudio.stopProximitySensor()
      callAudio.setMicrophoneMute(false)
      requestFocus()
    }
    const play = (announced: AudioStream | undefined) => {
      if (!announced) return
      if (players.has(announced.id)) {
        // A second player would double the sound.
        for (const track of announced.getAudioTracks()) track.enabled = true
      } else {
        players.set(announced.id, playRemoteAudio(announced))
        show()
      }
      requestFocus()
    }
    const end = ({ id }: AudioStream) => {
      players.get(id)?.()
      players.delete(id)
      show()
    }
    const endCall = () => {
      isInCall = false
      players.forEach((stop) => stop())
      players.clear()
      show()
      callAudio.stop()
    }
    const subscriptions = [
      addEventListener('startInCallManager', startCall),
      addEventListener('stopInCallManager', endCall),
      addEventListener('updateRtcStream', play),
      addEventListener('endRtcStream', end),
    ]
    return () => {
      subscriptions.forEach((subscription) => subscription.remove())
      endCall()
    }
  }, [])

  return (
    <View style={styles.sink} pointerEvents="none">
      {streamIds.map((id) => (
        <View key={id} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({ sink: { position: 'absolute' } })
