/*
 * Joins three sources for one scene: its entry in the shared sceneAccountInfoAtom, the account
 * list and the pinned addresses. computeSceneAccountInfo settles from them which account is shown.
 * Both lists are used with auto-fetch disabled, so the caller loads the accounts through the
 * returned fetchAccounts. Nothing here writes to the atom.
 */
import {useAtomValue} from 'jotai'
import type {KeyringAccount} from '../Account'
import {useAccounts} from '../list/useAccounts'
import {usePinAddresses} from '../list/usePinAddresses'
import {computeSceneAccountInfo, type ShownSceneAccount} from './computeSceneAccountInfo'
import {
  type AccountSwitcherScene,
  hidesTokens,
  makeSceneAccount,
  type SceneAccount,
  sceneAccountInfoAtom,
} from './sceneAccounts'

/** What the screens of a scene act on. */
export function useSceneAccountInfo({forScene}: {forScene: AccountSwitcherScene}) {
  // The defaults come first, so a scene without an entry in the table still gets the fields of
  // makeSceneAccount.
  const entry = {...makeSceneAccount(), ...useAtomValue(sceneAccountInfoAtom)[forScene]}
  const {accounts, status, fetchAccounts} = useAccounts({disableAutoFetch: true})
  const {pinAddresses} = usePinAddresses({disableAutoFetch: true})

  // Shared by the scene's own account and by a candidate, so a preview follows the same lists and
  // the same all-accounts setting.
  const compute = (sceneCurrentAccount: SceneAccount | null) =>
    computeSceneAccountInfo({
      forScene,
      accounts,
      pinAddresses,
      sceneCurrentAccount,
      isSceneUsingAllAccounts: entry.useAllAccounts,
    })
  const info = compute(entry.currentAccount)

  return {
    ...info,
    /** The accounts could not be read, so that having none says nothing. */
    hasFailed: status === 'error' && !accounts.length,
    fetchAccounts,
    sceneCurrentAccount: entry.currentAccount,
    sceneSigingAccount: entry.signingAccount,
    /** Changes whenever the scene's account does. */
    sceneCurrentAccountDepKey: info.isSceneUsingAllAccounts ? 'all' : keyOf(info.finalSceneCurrentAccount),
    // Address and brand must both match exactly, so an address in other letter case does not count
    // as pinned.
    isPinnedAccount: ({address, brandName}: Pick<KeyringAccount, 'address' | 'brandName'>) =>
      pinAddresses.some(pin => pin.address === address && pin.brandName === brandName),
    /** What would be shown if the scene had this account. */
    computeFinalSceneAccount: (candidate?: SceneAccount | null) =>
      compute(candidate ?? entry.currentAccount).finalSceneCurrentAccount,
    isHideToken: hidesTokens(forScene),
  }
}

function keyOf(account: ShownSceneAccount | null): string {
  // Empty parts drop out along with their dash. Address '0xa' with 'HD Key Tree' as brand and type
  // gives '0xa-HD Key Tree-HD Key Tree'.
  return [account?.address, account?.brandName, account?.type].filter(Boolean).join('-')
}
