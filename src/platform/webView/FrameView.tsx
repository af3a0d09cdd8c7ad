import {useEffect, useEffectEvent, useImperativeHandle, useRef, useState} from 'react'
import {useTranslation} from 'react-i18next'
import {View} from 'react-native'
import {FramedPage} from './FramedPage'
import {guardFocus} from './guardFocus'
import type {WebViewHandle, WebViewProps} from './WebViewProps'

// Everything but leading the wallet itself to another address.
const PERMISSIONS = 'allow-scripts allow-forms allow-modals allow-popups allow-downloads'

export function FrameView({ref, ...props}: WebViewProps) {
  const {style, source, disableJsPromptLike, renderError} = props
  const {t} = useTranslation()
  const html = source && 'html' in source ? source.html : undefined
  const uri = source && 'uri' in source ? source.uri : undefined
  const frame = useRef<HTMLIFrameElement>(null)
  const [page, setPage] = useState<FramedPage | null>(null)
  const [isUnreachable, setIsUnreachable] = useState(false)
  const getProps = useEffectEvent(() => props)

  useEffect(() => {
    if (!frame.current) return
    const opened = new FramedPage({frame: frame.current, getProps, onUnreachable: setIsUnreachable})
    setPage(opened)
    if (html !== undefined) opened.showHtml(html)
    else if (uri) opened.goTo(uri)
    return () => opened.close()
  }, [uri, html])
  useEffect(() => (frame.current ? guardFocus(frame.current) : undefined), [])
  useEffect(() => page?.tellDialogs(disableJsPromptLike), [page, disableJsPromptLike])
  useImperativeHandle<WebViewHandle | null, WebViewHandle | null>(ref, () => page, [page])

  return (
    <View style={style}>
      <iframe
        ref={frame}
        title={t('component.webPage')}
        // Pages count on a white ground, whatever the app's theme.
        style={{flex: 1, border: 0, background: 'white', colorScheme: 'light', display: isUnreachable ? 'none' : ''}}
        sandbox={html === undefined ? `${PERMISSIONS} allow-same-origin` : PERMISSIONS}
      />
      {isUnreachable && renderError?.(undefined, 0, t('component.webPageOnlyOnPhone'))}
    </View>
  )
}
