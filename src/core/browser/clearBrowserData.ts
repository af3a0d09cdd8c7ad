import {browserService} from '@/core/container'
import {getBrowserHistoryList} from './sites/browserHistory'
import {getBrowserTabs} from './tabs/tabStore'

/** Closes all tabs and forgets the visited pages. Bookmarks stay. */
export function clearBrowserData() {
  browserService.clearBrowserData()
  getBrowserHistoryList()
  getBrowserTabs()
}
