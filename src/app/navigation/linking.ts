import {findFocusedRoute, getStateFromPath, type LinkingOptions} from '@react-navigation/native'
import {reportError} from '@/platform/crashReports'
import {closeBrowserTab} from '@/platform/links'
import type {LinkedRoutes} from '@/ui/navigation/navigationRef'
import {isLocked} from '../startsLocked'
import {buyerParams, type PurchaseScreen} from './useReturnAfterUnlock'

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
      const purchase = /^\/?(multi)?buy\b/.exec(path)
      if (!isLocked()) {
        const state = getStateFromPath(path, options)
        const screen = purchase && state && findFocusedRoute(state)
        if (screen) screen.params = buyerParams()
        return state
      }
      // Nothing opens over the unlock screen.
      if (purchase) returnAfterUnlock(purchase[1] ? 'MultiBuy' : 'Buy')
      return undefined
    },
    // In a browser the address shows the path, and a page that is loaded anew starts there: it never says where one is.
    getPathFromState: () => '/',
  }
}
