import {useImperativeHandle, useRef, useState} from 'react'
import {WebView as SystemWebView} from 'react-native-webview'
import {JS_POST_MESSAGE_TO_PROVIDER} from './deliveryScript'
import {PageLoads} from './PageLoads'
import type {WebViewProps} from './WebViewProps'

export function SystemView({ref, onLoadStart, onLoadEnd, onMessage, ...props}: WebViewProps) {
  const view = useRef<SystemWebView>(null)
  const [loads] = useState(() => new PageLoads())
  useImperativeHandle(ref, () => ({
    goBack: () => view.current?.goBack(),
    goForward: () => view.current?.goForward(),
    reload: () => view.current?.reload(),
    stopLoading: () => view.current?.stopLoading(),
    injectJavaScript: script => view.current?.injectJavaScript(script),
    postMessage: (message, targetOrigin) =>
      view.current?.injectJavaScript(JS_POST_MESSAGE_TO_PROVIDER(message, targetOrigin)),
  }))
  return (
    <SystemWebView
      {...props}
      ref={view}
      onLoadStart={({nativeEvent}) => {
        if (loads.isNewPage(nativeEvent)) onLoadStart?.(nativeEvent)
      }}
      onLoadEnd={({nativeEvent}) => {
        loads.end(nativeEvent)
        onLoadEnd?.(nativeEvent)
      }}
      onMessage={({nativeEvent}) => onMessage?.(nativeEvent)}
    />
  )
}
