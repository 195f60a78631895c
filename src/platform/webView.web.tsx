import { createElement, forwardRef, useEffect, useImperativeHandle, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { WebViewHandle, WebViewProps } from './types'

/** A frame. A page of another origin takes no script from us: pages that need one load it themselves. */
export const PlatformWebView = forwardRef<WebViewHandle, WebViewProps>(function PlatformWebView(props, ref) {
  const frame = useRef<HTMLIFrameElement>(null)
  const { source, style, injectedScript, onMessage, onLoadStart, onLoadEnd } = props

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

  useEffect(() => {
    onLoadStart?.()
    const listen = (event: MessageEvent) => {
      if (event.source === frame.current?.contentWindow && typeof event.data === 'string') onMessage?.(event.data)
    }
    addEventListener('message', listen)
    return () => removeEventListener('message', listen)
  }, [onLoadStart, onMessage])

  const finish = () => {
    if (injectedScript && 'html' in source) (frame.current?.contentWindow as (Window & { eval(text: string): unknown }) | null)?.eval(injectedScript)
    onLoadEnd?.()
  }

  return (
    <View style={[styles.box, style]}>
      {createElement('iframe', {
        ref: frame,
        ...('uri' in source ? { src: source.uri } : { srcDoc: source.html }),
        style: { border: 0, width: '100%', height: '100%' },
        allow: 'autoplay; clipboard-write',
        onLoad: finish,
      })}
    </View>
  )
})

const styles = StyleSheet.create({ box: { flex: 1 } })
