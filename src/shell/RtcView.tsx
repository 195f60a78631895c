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
    const players = new Map<string, { stream: AudioStream; stop(): void }>()
    const show = () => setStreamIds([...players.keys()])
    let isInCall = false
    let isTaken = false
    const setSound = ({ stream }: { stream: AudioStream }) => {
      for (const track of stream.getAudioTracks()) track.enabled = !isTaken
    }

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
      // A second player would double the sound.
      const player = players.get(announced.id) ?? { stream: announced, stop: playRemoteAudio(announced) }
      players.set(announced.id, player)
      show()
      setSound(player)
      if (!isTaken) requestFocus()
    }
    const end = ({ id }: AudioStream) => {
      players.get(id)?.stop()
      players.delete(id)
      show()
    }
    const endCall = () => {
      isInCall = false
      isTaken = false
      players.forEach((player) => player.stop())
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
    const endListening = callAudio.onTaken((isTakenNow) => {
      isTaken = isTakenNow
      players.forEach(setSound)
    })
    return () => {
      subscriptions.forEach((subscription) => subscription.remove())
      endListening()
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
