import {useAccountInfo} from '@/core/accounts/list/useAccountInfo'
import {useSceneAccountInfo} from '@/core/accounts/scenes/useSceneAccountInfo'

export type HistoryScene = 'History' | 'MultiHistory'

/** Whose transactions the history of a scene lists, in lower case. */
export function useListedOwners(forScene: HistoryScene) {
  const scene = useSceneAccountInfo({forScene})
  const {top10Addresses} = useAccountInfo()
  const {isSceneUsingAllAccounts: usesAll, finalSceneCurrentAccount: account} = scene
  // Balances decide the order of the leading addresses. Sorted, a change of it alone reads nothing anew.
  const addresses = usesAll ? [...top10Addresses].sort() : account ? [account.address.toLowerCase()] : []
  return {addresses, usesAll, account, hasFailed: scene.hasFailed, fetchAccounts: scene.fetchAccounts}
}
