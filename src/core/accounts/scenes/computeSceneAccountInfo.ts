import type {PinAddress} from '@/core/preferences/preferenceStore'
import {filterMyAccounts, heldAs, isSameAccount, sortAccountList} from '../accountUtils'
import type {ShownAccount} from '../list/fetchAllAccounts'
import {groupAccounts} from '../list/groupAccounts'
import {type AccountSwitcherScene, type SceneAccount, supportsAllAccounts} from './sceneAccounts'

/** A scene's account as screens show it. */
export type ShownSceneAccount = SceneAccount & Pick<ShownAccount, 'aliasName' | 'balance'>

interface SceneState {
  forScene: AccountSwitcherScene
  accounts?: readonly ShownAccount[]
  pinAddresses?: readonly PinAddress[]
  /** As stored. It may be gone from the wallet. */
  sceneCurrentAccount?: SceneAccount | null
  isSceneUsingAllAccounts?: boolean
}

/** The account that the scene acts for, and the accounts it can choose from. */
export function computeSceneAccountInfo({
  forScene,
  accounts = [],
  pinAddresses = [],
  sceneCurrentAccount,
  isSceneUsingAllAccounts: usesAll = false,
}: SceneState) {
  const isSceneSupportAllAccounts = supportsAllAccounts(forScene)
  const isSceneUsingAllAccounts = isSceneSupportAllAccounts && usesAll
  const {myAddresses, watchAddresses, safeAddresses} = groupAccounts(accounts, pinAddresses)

  const stored = sceneCurrentAccount && heldAs(sceneCurrentAccount, accounts)
  const fallback = isSceneUsingAllAccounts ? undefined : (firstOf(myAddresses, accounts, pinAddresses) ?? accounts[0])
  const finalSceneCurrentAccount: ShownSceneAccount | null = stored ?? fallback ?? null

  const expandable = isSceneUsingAllAccounts ? null : finalSceneCurrentAccount
  const isAmong = (list: ShownAccount[]) => list.some(account => isSameAccount(account, expandable))

  return {
    isSceneSupportAllAccounts,
    isSceneUsingAllAccounts,
    totalCountOfAccount: accounts.length,
    finalSceneCurrentAccount,
    myAddresses,
    watchAddresses,
    safeAddresses,
    shouldSafeAddressesExpanded: isAmong(safeAddresses),
    shouldWatchAddressesExpanded: isAmong(watchAddresses),
  }
}

/** The richest is known only once every balance is. Until then the wallet's own order decides, behind the pins. */
function firstOf(ranked: ShownAccount[], accounts: readonly ShownAccount[], pins: readonly PinAddress[]) {
  if (ranked.every(({balance}) => balance !== undefined)) return ranked[0]
  const unranked = filterMyAccounts(accounts).map(account => ({...account, balance: undefined, account}))
  return sortAccountList(unranked, {highlightedAddresses: pins})[0]?.account
}
