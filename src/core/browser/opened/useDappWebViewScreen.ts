import {atom, useAtomValue} from 'jotai'
import {dappService, preferenceService} from '@/core/container'
import {setCurrentAccountForDapp} from '@/core/dapps/setCurrentAccountForDapp'
import {getLatestNavigationName, naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames, type RouteOf} from '@/core/foundation/navigation/RootNames'
import {type LeftView, OpenedDapps, type OpenOptions, type OpenTarget} from './OpenedDapps'
import {useDappLastUsedAccount} from './useDappLastUsedAccount'

interface ScreenOptions extends OpenOptions {
  dappsWebViewFromRoute: RouteOf<'StackDapps'>
}

const onScreen = new OpenedDapps(atom<string | null>(null))

/** The dapp that the dapps home opens on a screen of its own. */
export function useDappWebViewScreen() {
  const {activate, inactivate} = useDappLastUsedAccount()
  const originInFront = useAtomValue(onScreen.originAtom)
  const records = useAtomValue(onScreen.recordsAtom)

  return {
    activeDapp: records.find(({origin}) => origin === originInFront),

    /** False for what is not a web page. */
    openUrlAsDapp(target: OpenTarget, {dappsWebViewFromRoute, ...options}: ScreenOptions) {
      const origin = onScreen.open(target, options)
      if (!origin) return false
      if (!dappService.getDapp(origin)?.currentAccount) setCurrentAccountForDapp(origin)
      preferenceService.toggleAllowNotifyAccountsChanged(true)
      activate(dappService.getDapp(origin))
      if (getLatestNavigationName() !== RootNames.DappWebViewStubOnHome) {
        naviPush(RootNames.StackRoot, {screen: RootNames.DappWebViewStubOnHome, params: {dappsWebViewFromRoute}})
      }
      return true
    },

    /** The screen is gone. The dapp stays among the opened ones. */
    collapseDappWebViewScreen(left: LeftView) {
      onScreen.noteLeftView(left)
      // Another dapp may have been opened while the screen was sliding away.
      if (onScreen.originInFront !== left.dappOrigin) return
      preferenceService.toggleAllowNotifyAccountsChanged(false)
      inactivate()
    },
  }
}
