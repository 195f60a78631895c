import { createElement, forwardRef, useEffect, useImperativeHandle, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { VideoHandle, VideoProps } from './types'

export const PlatformVideo = forwardRef<VideoHandle, VideoProps>(function PlatformVideo(props, ref) {
  const { uri, style, paused = false, volume = 1, controls = true, onError, onReady } = props
  const video = useRef<HTMLVideoElement>(null)
  const play = () => video.current?.play().catch(() => {})

  useEffect(() => {
    if (!video.current) return
    video.current.volume = volume
    if (paused) video.current.pause()
    else play()
  }, [paused, volume, uri])
  useImperativeHandle(ref, () => ({ pause: () => video.current?.pause(), resume: () => void play() }))

  return (
    <View style={[styles.box, style]}>
      {createElement('video', {
        ref: video,
        src: uri,
        controls,
        playsInline: true,
        style: { width: '100%', height: '100%', objectFit: 'contain' },
        onCanPlay: onReady,
        onError: () => onError?.(video.current?.error?.message ?? ''),
      })}
    </View>
  )
})

const styles = StyleSheet.create({ box: { backgroundColor: '#000' } })
