import type {Account} from '@/core/accounts/Account'
import {isSameAccount} from '@/core/accounts/accountUtils'
import type {AccountSwitcherScene} from '@/core/accounts/scenes/sceneAccounts'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import type {SelectorToken} from '@/core/portfolio/selector/SelectorToken'

/** A token that another account holds makes that account the one for which the form acts. */
export function useSwitchSceneAccountOnSelectedTokenWithOwner(scene: AccountSwitcherScene) {
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  return {
    switchAccountOnSelectedToken({token, currentAccount}: {token: SelectorToken; currentAccount?: Account | null}) {
      const owner = token.ownerAccount
      if (!owner || isSameAccount(owner, currentAccount)) return {accountSwitchTo: null}
      void switchSceneCurrentAccount(scene, owner)
      return {accountSwitchTo: owner}
    },
  }
}
