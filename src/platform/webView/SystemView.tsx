import {useImperativeHandle, useRef, useState} from 'react'
import {StyleSheet} from 'react-native'
import {WebView as SystemWebView, type WebViewNavigation} from 'react-native-webview'
import {osName} from '../os'
import {JS_POST_MESSAGE_TO_PROVIDER, oncePerPage, toScript} from './deliveryScript'
import {PageHost} from './PageHost'
import {PageLoads} from './PageLoads'
import type {PageState, WebViewProps} from './WebViewProps'

export function SystemView({
  ref,
  source,
  injectedJavaScriptBeforeContentLoaded,
  disableJsPromptLike = false,
  onLoadStart,
  onLoadProgress,
  onLoadEnd,
  onNavigationStateChange,
  onMessage,
  onOpenWindow,
  onProcessGone,
  ...props
}: WebViewProps) {
  const view = useRef<SystemWebView<object>>(null)
  const [loads] = useState(() => new PageLoads())
  const askedFor = useRef<WebViewNavigation>(null)
  const isAndroid = osName() === 'android'
  const script = injectedJavaScriptBeforeContentLoaded && oncePerPage(injectedJavaScriptBeforeContentLoaded)
  // Android would begin the first page before the script is in place.
  const [mayLoad, setMayLoad] = useState(!isAndroid || !script)

  const run = (code: string) => view.current?.injectJavaScript(code)
  const goTo = (url: string) => run(`location.href = ${toScript(url)};true;`)
  useImperativeHandle(ref, () => ({
    goTo,
    goBack: () => view.current?.goBack(),
    goForward: () => view.current?.goForward(),
    reload: () => view.current?.reload(),
    stopLoading: () => view.current?.stopLoading(),
    injectJavaScript: run,
    postMessage: (message, targetOrigin) => run(JS_POST_MESSAGE_TO_PROVIDER(message, targetOrigin)),
  }))

  function commit(page: PageState) {
    loads.commit(page)
    onLoadStart?.({...page, isFromHistory: askedFor.current?.navigationType === 'backforward'})
    onNavigationStateChange?.(page)
  }

  /** Android reports a document that shows. iOS reports a load that is merely allowed, and may never show. */
  function hearStart(load: WebViewNavigation) {
    askedFor.current = load
    if (!isAndroid) return
    if (loads.isNewPage(load)) commit(load)
    else onNavigationStateChange?.(loads.follow(load))
  }

  function hearEnd(report: PageState) {
    const page = loads.follow(report)
    loads.end()
    onLoadEnd?.(page)
    onNavigationStateChange?.(page)
  }

  /** Without a handler it opens here. Left to itself, Android would hand the address to another app, past every guard. */
  function openWindow(url: string) {
    // Some pages open an empty window first and write into it, which iOS tells too.
    if (!url) return
    if (onOpenWindow) return onOpenWindow(url)
    const isAllowed = props.onShouldStartLoadWithRequest?.({url}) ?? true
    if (isAllowed && /^https?:/.test(url)) goTo(url)
  }

  const ownOfSystem = isAndroid
    ? {documentStartScript: script, onReady: () => setMayLoad(true)}
    : {onPageCommitted: ({nativeEvent}: {nativeEvent: PageState}) => commit(nativeEvent)}
  return (
    <PageHost style={styles.host} hidesDialogs={disableJsPromptLike} {...ownOfSystem}>
      <SystemWebView<object>
        {...props}
        // For iOS; Android's host denies it by itself. The camera of a file field is the system's own and still works.
        mediaCapturePermissionGrantType="deny"
        ref={view}
        source={mayLoad ? source : undefined}
        injectedJavaScriptBeforeContentLoaded={script}
        onLoadStart={({nativeEvent}) => hearStart(nativeEvent)}
        onLoadProgress={({nativeEvent}) => onLoadProgress?.(nativeEvent.progress)}
        onLoadEnd={({nativeEvent}) => hearEnd(nativeEvent)}
        onMessage={({nativeEvent}) => onMessage?.(nativeEvent)}
        onOpenWindow={({nativeEvent}) => openWindow(nativeEvent.targetUrl)}
        onContentProcessDidTerminate={onProcessGone}
        onRenderProcessGone={onProcessGone}
      />
    </PageHost>
  )
}

const styles = StyleSheet.create({
  host: {flex: 1},
})
