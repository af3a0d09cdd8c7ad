/*
 * Moves the current account of one fixed scene to a dapp's own account, and clears it by switching
 * to null. Neither switch is awaited, so callers go on before it has finished.
 */
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'
import {useSwitchSceneCurrentAccount} from '@/core/accounts/scenes/useSwitchSceneCurrentAccount'
import type {DappRecord} from '@/core/dapps/DappRecord'

const SCENE = '@ActiveDappWebViewModal'

/** Keeps the scene of the opened dapp on that dapp's account. */
export function useDappLastUsedAccount() {
  const {computeFinalSceneAccount} = useSceneAccountInfo({forScene: SCENE})
  const {switchSceneCurrentAccount} = useSwitchSceneCurrentAccount()
  return {
    activate(dapp: DappRecord | undefined) {
      // For no dapp, or one without an account, the scene keeps the account it had.
      if (dapp?.currentAccount) void switchSceneCurrentAccount(SCENE, computeFinalSceneAccount(dapp.currentAccount))
    },
    inactivate: () => void switchSceneCurrentAccount(SCENE, null),
  }
}
