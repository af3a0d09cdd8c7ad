import {getDefaultStore} from 'jotai'
import {useEffect, useRef} from 'react'
import {sceneAccountInfoAtom} from '@/core/accounts/scenes/sceneAccounts'
import type {BusEvents} from '@/core/foundation/events/BusEvents'
import {EVENT_ROUTE_CHANGE, eventBus} from '@/core/foundation/events/eventBus'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'
import type {RouteParams} from '@/core/foundation/navigation/RouteParams'

export type PurchaseScreen = 'Buy' | 'MultiBuy'

type RouteChange = BusEvents['EVENT_ROUTE_CHANGE'][0]

/** The purchase was for the account of the forms, which may be one that is only watched. */
export function buyerParams(): RouteParams[PurchaseScreen] {
  const {currentAccount} = getDefaultStore().get(sceneAccountInfoAtom).MakeTransactionAbout ?? {}
  return currentAccount ? {account: currentAccount} : {}
}

export const isPurchaseScreen = (name = ''): name is PurchaseScreen =>
  name === RootNames.Buy || name === RootNames.MultiBuy

/**
 * Whoever comes back from a purchase may find the wallet locked, because the phone has ended the app meanwhile. The
 * returned function takes the screen that the way back leads to, and it opens after the unlock. So does the screen of
 * the purchase that a lock has closed: the way back may lead there a moment before the wallet locks itself.
 */
export function useReturnAfterUnlock(): (screen: PurchaseScreen) => void {
  const waiting = useRef<PurchaseScreen>(undefined)
  useEffect(() => {
    function followRoute({currentRouteName, previousRouteName}: RouteChange) {
      if (currentRouteName === RootNames.Unlock && isPurchaseScreen(previousRouteName))
        waiting.current = previousRouteName
      const screen = waiting.current
      if (previousRouteName !== RootNames.Unlock || !screen) return
      waiting.current = undefined
      if (currentRouteName === RootNames.Home) naviPush(RootNames.StackTransaction, {screen, params: buyerParams()})
    }
    eventBus.on(EVENT_ROUTE_CHANGE, followRoute)
    return () => void eventBus.off(EVENT_ROUTE_CHANGE, followRoute)
  }, [])
  return screen => {
    waiting.current = screen
  }
}
