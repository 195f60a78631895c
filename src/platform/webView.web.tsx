import { createElement, forwardRef, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { WebViewHandle, WebViewProps } from './types'

/** A frame. A page of another origin takes no script from us: pages that need one load it themselves. */
export const PlatformWebView = forwardRef<WebViewHandle, WebViewProps>(function PlatformWebView(props, ref) {
  const frame = useRef<HTMLIFrameElement>(null)
  const { source, style, injectedScript, onLoadEnd } = props
  // A javascript: address would run as the app itself.
  const address = 'uri' in source && /^https?:/i.test(source.uri) ? source.uri : undefined

  useImperativeHandle(ref, () => ({
    goBack: () => frame.current?.contentWindow?.postMessage({ type: 'GO_BACK' }, '*'),
    run: (script) => {
      try {
        ;(frame.current?.contentWindow as (Window & { eval(text: string): unknown }) | null)?.eval(script)
      } catch {
        // The frame shows a page of another origin.
      }
    },
  }))

  const start = useEffectEvent(() => props.onLoadStart?.())
  const hear = useEffectEvent(({ source: sender, data }: MessageEvent) => {
    if (sender === frame.current?.contentWindow && typeof data === 'string') props.onMessage?.(data)
  })
  useEffect(() => start(), [address])
  useEffect(() => {
    const listen = (event: MessageEvent) => hear(event)
    addEventListener('message', listen)
    return () => removeEventListener('message', listen)
  }, [])

  const finish = () => {
    if (injectedScript && 'html' in source)
      (frame.current?.contentWindow as (Window & { eval(text: string): unknown }) | null)?.eval(injectedScript)
    onLoadEnd?.()
  }

  return (
    <View style={[styles.box, style]}>
      {createElement('iframe', {
        ref: frame,
        ...('uri' in source ? { src: address } : { srcDoc: source.html }),
        style: { border: 0, width: '100%', height: '100%' },
        allow: 'autoplay; clipboard-write',
        onLoad: finish,
      })}
    </View>
  )
})

const styles = StyleSheet.create({ box: { flex: 1 } })
