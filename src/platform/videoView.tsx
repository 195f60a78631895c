import { useEvent, useEventListener } from 'expo'
import { useVideoPlayer, VideoView } from 'expo-video'
import { forwardRef, useEffect, useImperativeHandle } from 'react'
import type { VideoHandle, VideoProps } from './types'

export const PlatformVideo = forwardRef<VideoHandle, VideoProps>(function PlatformVideo(props, ref) {
  const { uri, style, paused = false, volume = 1, controls = true, onError, onReady } = props
  const player = useVideoPlayer(uri)
  const { status } = useEvent(player, 'statusChange', { status: player.status })

  useEffect(() => {
    player.volume = volume
  }, [player, volume])
  useEffect(() => {
    if (paused) player.pause()
    else player.play()
  }, [player, paused])
  useEffect(() => {
    if (status === 'readyToPlay') onReady?.()
  }, [status, onReady])
  useEventListener(player, 'statusChange', ({ error }) => {
    if (error) onError?.(error.message)
  })
  useImperativeHandle(ref, () => ({ pause: () => player.pause(), resume: () => player.play() }))

  return <VideoView player={player} style={style} contentFit="contain" nativeControls={controls} />
})
