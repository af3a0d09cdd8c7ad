import {type ReactNode, type Ref, useImperativeHandle} from 'react'
import {type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle} from 'react-native'
import {getAddressBarTitle} from '@/core/browser/links/searchEngine'
import {APP_UA_PARIALS} from '@/core/foundation/config/constants'
import {canoicalizeDappUrl} from '@/core/foundation/format/safeParse'
import {BUILTIN_SPECIAL_URLS} from '@/core/provider/bridge/pageOrigin'
import type {WebViewProps} from '@/platform/webView'
import {ScreenLayouts} from '@/ui/layout/layouts'
import {useSafeSizes} from '@/ui/layout/useSafeSizes'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {DappNavCardBottomSheetModal} from '@/ui/sheets/DappNavCardBottomSheetModal'
import {useSheetModal} from '@/ui/sheets/useSheetModal'
import {BottomNavControl} from './webview/BottomNavControl'
import {DappHeader} from './webview/DappHeader'
import {DappWebView} from './webview/DappWebView'
import {useWalletPage} from './webview/useWalletPage'
import type {WebviewActions, WebviewState} from './webview/useWebViewControl'

/** A ready node, or a function that makes one of what stands there otherwise. */
type Replaceable<Parts> = ReactNode | ((parts: Parts) => ReactNode)

export interface DappWebViewControlHandle {
  closeWebViewNavModal(): void
  getWebViewId(): string
  getWebViewState(): WebviewState
  getWebViewActions(): WebviewActions
}

interface DappWebViewControlProps {
  ref?: Ref<DappWebViewControlHandle>
  dappOrigin: string
  /** Id of the web view. Pages may ask for more than plain reads only while this is the active tab. */
  dappTabId?: string
  /** False while another screen covers the view. */
  isInSight?: boolean
  /** A page to show instead of an address. */
  embedHtml?: string
  /** Where to begin, if that is a page of the dapp. */
  initialUrl?: string
  onPressMore?(more: {defaultAction(): void}): void
  bottomNavH?: number
  headerLeft?: Replaceable<{shownOrigin: string}>
  headerNode?: Replaceable<{header: ReactNode}>
  bottomSheetContent?: Replaceable<{
    bottomNavBar: ReactNode
    webviewState: WebviewState
    webviewActions: WebviewActions
  }>
  webviewProps?: WebViewProps
  webviewNode?: Replaceable<{webview: ReactNode}>
  style?: StyleProp<ViewStyle>
}

/** A dapp with the wallet at hand: its address above, the page, and a sheet to move around in it. */
export function DappWebViewControl({
  ref,
  dappOrigin,
  dappTabId,
  isInSight = true,
  embedHtml,
  initialUrl,
  onPressMore,
  bottomNavH = ScreenLayouts.defaultWebViewNavBottomSheetHeight,
  headerLeft,
  headerNode,
  bottomSheetContent,
  webviewProps,
  webviewNode,
  style,
}: DappWebViewControlProps) {
  const {webviewIdRef, webviewState, latestUrl, webviewActions, walletProps, webviewKey} = useWalletPage({
    tabId: dappTabId,
    isInSight,
  })
  const {sheetModalRef, toggleShowSheetModal} = useSheetModal()
  useImperativeHandle(ref, () => ({
    closeWebViewNavModal: () => void toggleShowSheetModal(false),
    getWebViewId: () => webviewIdRef.current,
    getWebViewState: () => webviewState,
    getWebViewActions: () => webviewActions,
  }))

  const openSheet = () => void toggleShowSheetModal(true)
  // The page may have gone on to another site, which must not show under the dapp's name.
  const shownOrigin = canoicalizeDappUrl(latestUrl).httpOrigin || getAddressBarTitle(latestUrl) || dappOrigin
  const header = (
    <DappHeader
      left={replace(headerLeft, {shownOrigin})}
      dappOrigin={shownOrigin}
      url={latestUrl || toAddress(dappOrigin)}
      onPressMore={() => (onPressMore ? onPressMore({defaultAction: openSheet}) : openSheet())}
    />
  )
  const webview = (
    <DappWebView
      key={webviewKey}
      cacheEnabled
      startInLoadingState
      allowsInlineMediaPlayback={false}
      {...webviewProps}
      {...walletProps}
      source={embedHtml ? {html: embedHtml} : {uri: toAddress(chooseUrl(dappOrigin, initialUrl))}}
      applicationNameForUserAgent={APP_UA_PARIALS.UA_FULL_NAME}
      webviewDebuggingEnabled={false}
      onLoadStart={page => {
        webviewProps?.onLoadStart?.(page)
        walletProps.onLoadStart(page)
      }}
      onMessage={message => {
        walletProps.onMessage(message)
        webviewProps?.onMessage?.(message)
      }}
    />
  )
  const bottomNavBar = <BottomNavControl webviewState={webviewState} webviewActions={webviewActions} />
  return (
    <AutoLockView style={[styles.container, style]}>
      {replace(headerNode, {header}) ?? header}
      <View style={[styles.page, {maxHeight: usePageHeight()}]}>{replace(webviewNode, {webview}) ?? webview}</View>
      <DappNavCardBottomSheetModal ref={sheetModalRef} bottomNavH={bottomNavH}>
        {replace(bottomSheetContent, {bottomNavBar, webviewState, webviewActions}) ?? bottomNavBar}
      </DappNavCardBottomSheetModal>
    </AutoLockView>
  )
}

function replace<Parts>(node: Replaceable<Parts>, parts: Parts): ReactNode {
  return typeof node === 'function' ? node(parts) : node
}

function usePageHeight() {
  const {androidOnlyBottomOffset} = useSafeSizes()
  const {height} = useWindowDimensions()
  return Math.max(0, height - ScreenLayouts.dappWebViewControlHeaderHeight - androidOnlyBottomOffset)
}

/** Another site's page does not open under this dapp's name. */
function chooseUrl(dappOrigin: string, initialUrl?: string): string {
  const isOfDapp = canoicalizeDappUrl(initialUrl).origin === canoicalizeDappUrl(dappOrigin).origin
  return initialUrl && isOfDapp ? initialUrl : dappOrigin
}

function toAddress(url: string): string {
  return BUILTIN_SPECIAL_URLS.includes(url) || /^https?:\/\//.test(url) ? url : `https://${url}`
}

const styles = StyleSheet.create({
  container: {flex: 1, paddingVertical: 10, backgroundColor: 'transparent'},
  page: {flex: 1},
})
