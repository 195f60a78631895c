import { createElement, useRef } from 'react'
import { View } from 'react-native'
import type { SealedPageProps } from './types'
import { useMessages } from './useMessages'

/** The sandbox gives the page an origin of its own: it can't read what the app has stored. */
export function SealedPage(props: SealedPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const onLoad = useMessages(props, (text) => frame.current?.contentWindow?.postMessage(text, '*'))
  return (
    <View style={props.style}>
      {createElement('iframe', {
        ref: frame,
        srcDoc: props.html,
        sandbox: 'allow-scripts',
        style: { border: 0, width: '100%', height: '100%' },
        onLoad,
      })}
    </View>
  )
}
