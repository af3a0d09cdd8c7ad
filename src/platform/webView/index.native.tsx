/*
 * Wraps the system's web view, so that callers get plain values in place of React Native's events
 * and a small handle in place of the component.
 */
import {useImperativeHandle, useRef} from 'react'
import {WebView as SystemWebView} from 'react-native-webview'
import type {WebViewProps} from './WebViewProps'

export type {PageMessage, PageState, WebViewHandle, WebViewProps} from './WebViewProps'

export function WebView({ref, onLoadStart, onLoadEnd, onMessage, ...props}: WebViewProps) {
  const view = useRef<SystemWebView>(null)
  // Each method reads `view.current` only when called, so the handle outlives a change of the view
  // and does nothing without one.
  useImperativeHandle(ref, () => ({
    goBack: () => view.current?.goBack(),
    goForward: () => view.current?.goForward(),
    reload: () => view.current?.reload(),
    stopLoading: () => view.current?.stopLoading(),
    injectJavaScript: script => view.current?.injectJavaScript(script),
  }))
  // `props` come first, so they cannot replace the handlers below.
  return (
    <SystemWebView
      {...props}
      ref={view}
      onLoadStart={({nativeEvent}) => onLoadStart?.(nativeEvent)}
      onLoadEnd={({nativeEvent}) => onLoadEnd?.(nativeEvent)}
      onMessage={({nativeEvent}) => onMessage?.(nativeEvent)}
    />
  )
}
