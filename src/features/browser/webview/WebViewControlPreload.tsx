/*
 * Mounts an undisplayed web view on Android with the page from `getTouchHtml`, and unmounts it
 * shortly after its load has ended. Whether it is done is kept in an atom outside the component,
 * so a later mount renders nothing.
 */
import {atom, useAtom} from 'jotai'
import {StyleSheet} from 'react-native'
import {BLANK_FERNO_PAGE} from '@/core/provider/bridge/pageOrigin'
import {osName} from '@/platform/os'
import {DappWebViewControl} from '../DappWebViewControl'
import {getTouchHtml} from './touchHtml'

const CLOSE_AFTER = 500

/**
 * Starts as true on other systems, where the web view is thus never made.
 */
const isClosedAtom = atom(osName() !== 'android')

/** Android's first web view is slow to start. This hidden one is that first one, and goes away when it has loaded. */
export function WebViewControlPreload() {
  const [isClosed, setIsClosed] = useAtom(isClosedAtom)
  if (isClosed) return null
  // The flag is set only after a load has ended; until then the hidden view stays mounted.
  const onLoadEnd = () => {
    console.debug('[WebViewControlPreload] webview loadEnd, will force close it')
    setTimeout(() => {
      setIsClosed(true)
      console.debug('[WebViewControlPreload] webview loadEnd, force closed it')
    }, CLOSE_AFTER)
  }
  return (
    <DappWebViewControl
      key="internal-webview-control-preload"
      dappOrigin={BLANK_FERNO_PAGE}
      initialUrl={BLANK_FERNO_PAGE}
      embedHtml={getTouchHtml()}
      style={styles.hidden}
      webviewProps={{cacheEnabled: false, onLoadEnd}}
    />
  )
}

const styles = StyleSheet.create({
  hidden: {display: 'none', position: 'absolute', bottom: -999, width: 0, height: 0},
})
