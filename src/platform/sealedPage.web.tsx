import { createElement, useEffect, useEffectEvent, useRef } from 'react'
import { View } from 'react-native'
import type { SealedPageProps } from './types'
import { useMessages } from './useMessages'

/** The sandbox gives the page an origin of its own: it can't read what the app has stored. */
export function SealedPage({ html, message, onAnswer, style }: SealedPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const onLoad = useMessages(message, (text) => frame.current?.contentWindow?.postMessage(text, '*'))
  const hear = useEffectEvent(({ source }: MessageEvent) => {
    if (source === frame.current?.contentWindow) onAnswer?.()
  })
  useEffect(() => {
    const listen = (event: MessageEvent) => hear(event)
    addEventListener('message', listen)
    return () => removeEventListener('message', listen)
  }, [])
  return (
    <View style={style}>
      {createElement('iframe', {
        ref: frame,
        srcDoc: html,
        sandbox: 'allow-scripts',
        style: { border: 0, width: '100%', height: '100%' },
        onLoad,
      })}
    </View>
  )
}
