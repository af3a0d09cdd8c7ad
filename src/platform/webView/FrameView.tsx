import {useEffect, useEffectEvent, useImperativeHandle, useRef} from 'react'
import {View} from 'react-native'
import {FrameChannel} from './FrameChannel'
import {type FrameReport, writeFrameScript} from './framePage'
import {insertScript} from './insertScript'
import type {WebViewProps} from './WebViewProps'

// Everything but leading the wallet itself to another address.
const PERMISSIONS = 'allow-scripts allow-forms allow-modals allow-popups allow-downloads'

export function FrameView({
  ref,
  style,
  source = {uri: 'about:blank'},
  injectedJavaScriptBeforeContentLoaded = '',
  injectedJavaScript,
  onLoadStart,
  onLoadEnd,
  onNavigationStateChange,
  onMessage,
}: WebViewProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const channel = useRef<FrameChannel>(null)
  const html = 'html' in source ? source.html : undefined
  const uri = 'uri' in source ? source.uri : undefined

  const hear = useEffectEvent((report: FrameReport, origin: string) => {
    if (report.type === 'message') return onMessage?.({data: report.data, url: origin})
    const {type, page} = report
    if (type === 'start') onLoadStart?.(page)
    if (type === 'end') {
      if (injectedJavaScript) channel.current?.runScript(injectedJavaScript)
      onLoadEnd?.(page)
    }
    onNavigationStateChange?.(page)
  })
  const prepare = useEffectEvent(async () => {
    const script = `${writeFrameScript(location.origin)}\n${injectedJavaScriptBeforeContentLoaded}`
    if (uri === undefined) return {srcdoc: `<script>${script.replaceAll('</script', '<\\/script')}</script>${html}`}
    await insertScript(uri, script)
    return {src: uri}
  })

  useEffect(() => {
    if (!frame.current) return
    const opened = new FrameChannel({frame: frame.current, onReport: hear})
    channel.current = opened
    return () => opened.close()
  }, [])
  // biome-ignore lint/correctness/useExhaustiveDependencies: another source is another page
  useEffect(() => {
    let isWanted = true
    prepare().then(page => {
      if (isWanted && frame.current) Object.assign(frame.current, page)
    })
    return () => {
      isWanted = false
    }
  }, [uri, html])

  /** A page that took no script cannot report that it is there. */
  const endSilentLoad = () => {
    if (!uri || !frame.current?.src || channel.current?.isOpen) return
    onLoadEnd?.({url: uri, title: '', loading: false, canGoBack: false, canGoForward: false})
  }

  const run = (script: string) => channel.current?.runScript(script)
  useImperativeHandle(ref, () => ({
    goBack: () => run('history.back()'),
    goForward: () => run('history.forward()'),
    reload: () => run('location.reload()'),
    stopLoading: () => run('window.stop()'),
    injectJavaScript: run,
    postMessage: (message, targetOrigin) => channel.current?.deliver(message, targetOrigin),
  }))
  return (
    <View style={style}>
      <iframe
        ref={frame}
        title="Web page"
        style={{flex: 1, border: 0}}
        onLoad={endSilentLoad}
        sandbox={html === undefined ? `${PERMISSIONS} allow-same-origin` : PERMISSIONS}
      />
    </View>
  )
}
