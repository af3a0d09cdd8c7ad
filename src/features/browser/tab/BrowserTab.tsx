/*
 * Puts a tab together from its header, its web page, the start page, search suggestions and
 * footer. useTabPage owns the page and its navigation, while this component owns the focus and
 * text of the address field, and those two decide what covers the page. Addresses picked from the
 * field or the bookmarks go through open, which ends the focus and passes them to the page. The
 * web view stays mounted while it is covered or its tab is inactive, so the page is not lost.
 */
import {useIsFocused} from '@react-navigation/native'
import {useState} from 'react'
import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {type BrowserTabRecord, emptyTab} from '@/core/browser/BrowserService'
import {getEditableAddress, searchPageOf} from '@/core/browser/links/searchEngine'
import {parsePossibleURL} from '@/core/browser/links/typedAddress'
import {toggleBookmark, useBrowserBookmark} from '@/core/browser/sites/bookmarks'
import {addressOf} from '@/core/browser/sites/SiteEntry'
import {switchToTab} from '@/core/browser/tabs/tabStore'
import {useDapps} from '@/core/browser/useDapps'
import {nameAndIconToKeep} from '@/core/dapps/createDappBySession'
import {canoicalizeDappUrl} from '@/core/foundation/format/safeParse'
import {keepsFieldFocus} from '@/platform/pressing'
import {hiddenButAlive} from '@/platform/webView'
import {outOfReach} from '@/ui/layout/outOfReach'
import {AutoLockView} from '@/ui/sheets/AutoLockView'
import {useTheme2024} from '@/ui/theme/useTheme2024'
import {BrowserHeader} from '../header/BrowserHeader'
import {BrowserSearchAutoComplete} from '../header/BrowserSearchAutoComplete'
import {DappWebView} from '../webview/DappWebView'
import {BrowserBookmarkSection} from './BrowserBookmarkSection'
import {BrowserFooter} from './BrowserFooter'
import {BrowserProgressBar} from './BrowserProgressBar'
import {useTabPage} from './useTabPage'

interface BrowserTabProps {
  tab: BrowserTabRecord
  isActive: boolean
  tabsCount: number
}

/** One tab with its bars. A tab that is not active keeps only its page, out of sight. */
export function BrowserTab({tab, isActive, tabsCount}: BrowserTabProps) {
  const {colors2024} = useTheme2024()
  // An active tab is still out of sight when another screen lies over the browser.
  const isInSight = useIsFocused() && isActive
  const {shotArea, ...page} = useTabPage(tab, {isActive, isInSight, screenWidth: useWindowDimensions().width})
  const [isFocused, setIsFocused] = useState(false)
  const [searchText, setSearchText] = useState('')
  // Set during rendering, so React renders again before anything shows. A tab that was left while
  // its field had focus comes back with its page and not with the search.
  if (isFocused && !isActive) setIsFocused(false)
  // A field that holds just the page's own address does not count as typing, so focusing it brings
  // up the start page and not suggestions for that address.
  const isTyping = isFocused && searchText !== '' && searchText !== getEditableAddress(page.webviewState.url)
  // With a page loaded, the start page needs focus and no new text; without one, it shows until
  // typing begins.
  const showsStartPage = isActive && !isTyping && (isFocused || !page.hasPage)

  // Focus has to end here, since the page stays hidden as long as the field has it.
  function open(url: string) {
    setIsFocused(false)
    page.open(url)
  }
  // The words are cleared because they were a search and not the address of the page that opens.
  function searchWeb(words: string) {
    open(searchPageOf(words))
    setSearchText('')
  }
  // Text that can be read as an address is opened, other words are searched for, and blank text
  // does nothing, which leaves the field in focus.
  function submit(text: string) {
    const url = parsePossibleURL(text)
    if (url) open(url)
    else if (text.trim()) searchWeb(text)
  }

  // The page is hidden by style and never unmounted for focus, as that would throw away its state.
  // A new webviewKey does replace the web view on purpose. The footer leaves while the field has
  // focus.
  return (
    <AutoLockView
      testID={tab.id}
      collapsable={false}
      {...outOfReach(!isActive)}
      style={isActive ? styles.fill : hiddenButAlive}
      {...(isFocused && keepsFieldFocus)}
    >
      {isActive && (
        <BrowserHeader
          url={page.webviewState.url}
          isFocused={isFocused}
          searchText={searchText}
          onFocusChange={setIsFocused}
          onSearchTextChange={setSearchText}
          onSearch={submit}
        />
      )}
      {/* Its picture is a JPEG, which would be black where nothing is drawn. */}
      <View ref={shotArea} collapsable={false} style={[styles.fill, {backgroundColor: colors2024['neutral-bg-1']}]}>
        {isTyping && <BrowserSearchAutoComplete text={searchText} onSelect={searchWeb} />}
        {showsStartPage && <BrowserBookmarkSection onPress={site => open(addressOf(site))} />}
        {page.hasPage && (
          <View collapsable={false} {...outOfReach(isFocused)} style={isFocused ? hiddenButAlive : styles.fill}>
            <DappWebView key={page.webviewKey} {...page.webviewProps} />
            {page.progress !== null && <BrowserProgressBar progress={page.progress} />}
          </View>
        )}
      </View>
      {isActive && !isFocused && <TabFooter page={page} tabsCount={tabsCount} />}
    </AutoLockView>
  )
}

/**
 * Rendered only for the active tab, so the dapp and bookmark hooks do not run for the tabs in the
 * background.
 */
function TabFooter({page, tabsCount}: {page: Omit<ReturnType<typeof useTabPage>, 'shotArea'>; tabsCount: number}) {
  const {isDappConnected, disconnectDapp} = useDapps()
  const {getBookmark} = useBrowserBookmark()
  const {url, title, canGoBack, canGoForward} = page.webviewState
  // The connection belongs to an origin, while a bookmark belongs to the full address; the same
  // origin serves for the check and for disconnecting.
  const origin = canoicalizeDappUrl(url).httpOrigin

  // Home switches to the empty tab and does not navigate this one. The bookmark takes its name
  // from the page's present title.
  return (
    <BrowserFooter
      url={url}
      hasPage={page.hasPage}
      canGoBack={canGoBack}
      canGoForward={canGoForward}
      tabsCount={tabsCount}
      contentMode={page.contentMode}
      isBookmark={getBookmark(url) !== undefined}
      isConnected={isDappConnected(origin)}
      onGoHome={() => switchToTab(emptyTab.id)}
      onGoBack={page.webviewActions.handleGoBack}
      onGoForward={page.webviewActions.handleGoForward}
      onReload={page.reload}
      onViewTabs={page.viewTabs}
      onContentModeChange={page.changeContentMode}
      onBookmark={() => toggleBookmark({url, name: nameAndIconToKeep({name: title}).name})}
      onDisconnect={() => disconnectDapp(origin)}
    />
  )
}

const styles = StyleSheet.create({
  fill: {flex: 1},
})
