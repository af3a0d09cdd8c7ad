import {findFocusedRoute, getStateFromPath, type LinkingOptions} from '@react-navigation/native'
import {reportError} from '@/platform/crashReports'
import {closeBrowserTab} from '@/platform/links'
import type {LinkedRoutes} from '@/ui/navigation/navigationRef'
import {isLocked} from '../startsLocked'
import {buyerParams, isPurchaseScreen, type PurchaseScreen} from './useReturnAfterUnlock'

/** Links that open the app. All but those back from a purchase lead to the not-found screen. */
export function getLinkingConfig(returnAfterUnlock: (screen: PurchaseScreen) => void): LinkingOptions<LinkedRoutes> {
  return {
    prefixes: ['ferno://'],
    config: {
      screens: {
        StackMain: {
          // What lies behind a screen that a link opened.
          initialRouteName: 'StackGetStarted',
          screens: {
            StackTransaction: {screens: {Buy: 'buy', MultiBuy: 'multibuy'}},
            NotFound: '*',
          },
        },
      },
    },
    getStateFromPath(link, options) {
      const path = link.replace('mobile-redirect/', '').toLowerCase()
      if (/^\/?(buy|multibuy)/.test(path)) void closeBrowserTab().catch(reportError)
      const state = getStateFromPath(path, options)
      const screen = state && findFocusedRoute(state)
      const name = screen?.name
      // Nothing opens over the unlock screen.
      if (isLocked()) {
        if (isPurchaseScreen(name)) returnAfterUnlock(name)
        return undefined
      }
      // Anybody can make a link, so nothing that it says gets into the form.
      if (screen && isPurchaseScreen(name)) screen.params = buyerParams()
      return state
    },
    // In a browser the address shows the path, and a page that is loaded anew starts there: it never says where one is.
    getPathFromState: () => '/',
  }
}
