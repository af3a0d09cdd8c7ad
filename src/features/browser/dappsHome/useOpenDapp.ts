/*
 * Opens a site in the web view screen and then records it in the browser history. Both ways in
 * share one inner step: an address opens at once and forces a reopen, while a site entry waits for
 * a short quiet time and does not. The pending timer sits in a ref, so it outlasts renders and the
 * next press can replace it.
 */
import {useRef} from 'react'
import {Keyboard} from 'react-native'
import {useDappWebViewScreen} from '@/core/browser/opened/useDappWebViewScreen'
import {setBrowserHistory} from '@/core/browser/sites/browserHistory'
import type {SiteEntry} from '@/core/browser/sites/SiteEntry'
import {dappService} from '@/core/container'
import {safeGetOrigin} from '@/core/foundation/format/safeParse'
import type {RouteOf} from '@/core/foundation/navigation/RootNames'
import {useVisit} from '@/ui/hooks/useVisit'

const QUIET_MS = 200

/** How the screens of the dapps home open a site. The visit enters the history. */
export function useOpenDapp(dappsWebViewFromRoute: RouteOf<'StackDapps'>) {
  const {openUrlAsDapp} = useDappWebViewScreen()
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const getVisit = useVisit()

  function open(url: string, forceReopen: boolean) {
    Keyboard.dismiss()
    // An address that is turned down leaves no entry in the history.
    if (!openUrlAsDapp(url, {dappsWebViewFromRoute, forceReopen})) return
    const origin = safeGetOrigin(url)
    const dapp = dappService.getDapp(origin)
    setBrowserHistory({url: `${origin}/`, name: dapp?.info?.name || dapp?.name || '', createdAt: Date.now()})
  }

  return {
    openUrl: (url: string) => open(url, true),
    /** Of several quick presses only the last one opens. */
    openSite({origin}: SiteEntry) {
      clearTimeout(timer.current)
      // Taken at the press, not when the timer fires, so a visit that ends in between stops the
      // opening.
      const visit = getVisit()
      timer.current = setTimeout(() => visit.aborted || open(origin, false), QUIET_MS)
    },
  }
}
