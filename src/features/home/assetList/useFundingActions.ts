/*
 * Gives the handlers for importing, receiving and buying. With an account, the last two first make
 * it the current one of the scene `MakeTransactionAbout` and then open its screen. Without one
 * they lead to `ReceiveAddressList` or `MultiBuy`, and no scene is touched.
 */
import type {Account} from '@/core/accounts/Account'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {naviPush} from '@/core/foundation/navigation/navigationPort'
import {RootNames} from '@/core/foundation/navigation/RootNames'

/** The ways to get first assets: for this account, or without one for an address that is still to be chosen. */
export function useFundingActions(account?: Account) {
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  return {
    onImport() {
      const params = {isNotNewUserProc: true, isFromEmptyAddress: true}
      naviPush(RootNames.StackAddress, {screen: RootNames.ImportMethods, params})
    },
    async onReceive() {
      if (!account) return naviPush(RootNames.StackAddress, {screen: RootNames.ReceiveAddressList})
      // Awaited, so that the screen opens only after the switch. If the switch rejects, there is
      // no navigation.
      await switchSceneCurrentAccount('MakeTransactionAbout', account)
      naviPush(RootNames.StackTransaction, {screen: RootNames.Receive, params: {account}})
    },
    async onBuy() {
      if (!account) return naviPush(RootNames.StackTransaction, {screen: RootNames.MultiBuy})
      await switchSceneCurrentAccount('MakeTransactionAbout', account)
      naviPush(RootNames.StackTransaction, {screen: RootNames.Buy, params: {account}})
    },
  }
}
