/*
 * Renders the browser's tabs from the tab store and reports the active one, with its origin and
 * the screen's focus, as the page in front. Tabs other than the active one stay mounted until they
 * are marked as terminated.
 */
import {useIsFocused} from '@react-navigation/native'
import {emptyTab} from '@/core/browser/BrowserService'
import {useBrowser} from '@/core/browser/tabs/tabStore'
import {usePageInFront} from '@/core/browser/usePageInFront'
import {useSyncDappsInfo} from '@/core/browser/useSyncDappsInfo'
import {canoicalizeDappUrl} from '@/core/foundation/format/safeParse'
import {NormalScreenContainer2024} from '@/ui/components/NormalScreenContainer2024'
import {BrowserTab} from './tab/BrowserTab'

/** The dapp browser: every tab that is alive, and the active one in sight. */
export function BrowserScreen() {
  const {tabs: stored, activeTabId} = useBrowser()
  // Adds the empty tab in front unless it is stored already, so the list has at least one tab and
  // no duplicate key.
  const tabs = stored.some(({id}) => id === emptyTab.id) ? stored : [emptyTab, ...stored]
  // An id that matches no tab falls back to the empty one.
  const active = tabs.find(({id}) => id === activeTabId) ?? emptyTab
  // An empty initialUrl also gives way to url, because of the || operator.
  const dappOrigin = canoicalizeDappUrl(active.initialUrl || active.url).httpOrigin
  usePageInFront({dappOrigin, tabId: active.id}, useIsFocused())
  useSyncDappsInfo()

  return (
    <NormalScreenContainer2024 type="bg1" noHeader>
      {tabs
        .filter(tab => tab.id === active.id || !tab.isTerminate)
        .map(tab => (
          <BrowserTab key={tab.id} tab={tab} isActive={tab.id === active.id} tabsCount={tabs.length} />
        ))}
    </NormalScreenContainer2024>
  )
}
