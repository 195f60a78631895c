import { type ComponentType, forwardRef, type RefAttributes, useImperativeHandle, useRef } from 'react'
import { WebView } from 'react-native-webview'
import type { AndroidWebViewProps } from 'react-native-webview/lib/WebViewTypes'
import type { WebViewHandle, WebViewProps } from './types'

/** The library types its view for all systems at once, which no single set of properties satisfies. */
export const AndroidWebView = WebView as unknown as ComponentType<AndroidWebViewProps & RefAttributes<WebView>>

export const PlatformWebView = forwardRef<WebViewHandle, WebViewProps>(function PlatformWebView(props, ref) {
  const view = useRef<WebView>(null)
  useImperativeHandle(ref, () => ({
    goBack: () => view.current?.goBack(),
    run: (script) => view.current?.injectJavaScript(script),
  }))
  const { shouldLoad, onMessage, onNavigation, onError } = props
  return (
    <AndroidWebView
      ref={view}
      source={props.source}
      style={props.style}
      textZoom={100}
      javaScriptEnabled
      mediaPlaybackRequiresUserAction={false}
      injectedJavaScript={props.injectedScript}
      onMessage={(event) => onMessage?.(event.nativeEvent.data)}
      // Android tells only of loads in the top frame, and leaves the flag out.
      onShouldStartLoadWithRequest={({ url, isTopFrame = true }) => shouldLoad?.({ url, isTopFrame }) ?? true}
      onNavigationStateChange={(state) => onNavigation?.(state)}
      onLoadStart={props.onLoadStart}
      onLoadEnd={props.onLoadEnd}
      onError={(event) => onError?.(event.nativeEvent.description)}
      // Nothing over the system's own page, which tells in the user's language what went wrong.
      renderError={() => <></>}
    />
  )
})
