import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef, type ComponentRef } from 'react'
import type { VideoPlayerView } from '@/components/widget/VideoPlayerView'
import { callAudio } from '@/platform/callAudio'

/** The screen's player. It pauses while another screen lies over it. */
export function useReplayPlayer() {
  const player = useRef<ComponentRef<typeof VideoPlayerView>>(null)
  useFocusEffect(
    useCallback(() => {
      resetCallAudio()
      player.current?.resumeVideo()
      return () => player.current?.stopVideo()
    }, []),
  )
  useEffect(() => resetCallAudio, [])
  return player
}

/** A voice room may have left the sound to the earpiece. */
function resetCallAudio(): void {
  try {
    callAudio.forceSpeakerphone(false)
    callAudio.stop()
  } catch {
    // Then no call has touched the sound.
  }
}
