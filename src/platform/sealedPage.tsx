import { useRef } from 'react'
import type { WebView } from 'react-native-webview'
import type { SealedPageProps } from './types'
import { useMessages } from './useMessages'
import { AndroidWebView } from './webView'

/** A page of the app's own text that runs its scripts and reaches nothing else. */
export function SealedPage({ html, message, onAnswer, style }: SealedPageProps) {
  const view = useRef<WebView>(null)
  // A text in JSON is a text in a script as well: nothing in it can run.
  const onLoad = useMessages(message, (text) =>
    view.current?.injectJavaScript(`dispatchEvent(new MessageEvent('message', { data: ${JSON.stringify(text)} })); true`),
  )
  return (
    <AndroidWebView
      ref={view}
      source={{ html }}
      style={style}
      textZoom={100}
      allowFileAccess={false}
      domStorageEnabled={false}
      setSupportMultipleWindows={false}
      // Whatever this list lacks opens in the system's browser.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url }) => url === 'about:blank'}
      onLoad={onLoad}
      // A page can only answer when there is a listener before it loads.
      onMessage={() => onAnswer?.()}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      overScrollMode="never"
      renderError={() => <></>}
    />
  )
}
