import type {Account} from '@/core/accounts/Account'
import type {AccountSwitcherScene} from '@/core/accounts/scenes/sceneAccounts'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import {isSameAddress} from '@/core/foundation/format/address'
import type {SelectorToken} from '@/core/portfolio/selector/SelectorToken'

/** A token that another account holds makes that account the one for which the form acts. */
export function useSwitchSceneAccountOnSelectedTokenWithOwner(scene: AccountSwitcherScene) {
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  return {
    switchAccountOnSelectedToken({token, currentAccount}: {token: SelectorToken; currentAccount?: Account | null}) {
      const owner = token.ownerAccount
      // Another way to hold the same address pays with the same tokens.
      if (!owner || isSameAddress(owner.address, currentAccount?.address)) return {accountSwitchTo: null}
      void switchSceneCurrentAccount(scene, owner)
      return {accountSwitchTo: owner}
    },
  }
}
