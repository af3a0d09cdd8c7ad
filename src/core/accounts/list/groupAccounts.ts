import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import type {PinAddress} from '@/core/preferences/preferenceStore'
import type {Account} from '../Account'
import {filterMyAccounts, sortAccountList} from '../accountUtils'

/** Keys of the groups, in the order in which lists show them. Nobody sees these texts. */
export const AccountPannelSectionTitle = {
  MyAddresses: 'My Addresses',
  SafeAddresses: 'Safe Addresses',
  WatchAddresses: 'Watch Addresses',
} as const

export interface GroupedAccounts<T extends Account> {
  /** Pinned ones first, then the richest. The other two groups keep the wallet's order. */
  myAddresses: T[]
  safeAddresses: T[]
  watchAddresses: T[]
}

export function groupAccounts<T extends Account>(
  accounts: readonly T[],
  pinAddresses: readonly PinAddress[],
): GroupedAccounts<T> {
  return {
    myAddresses: sortAccountList(filterMyAccounts(accounts), {highlightedAddresses: pinAddresses}),
    safeAddresses: accounts.filter(({type}) => type === KEYRING_TYPE.GnosisKeyring),
    watchAddresses: accounts.filter(({type}) => type === KEYRING_TYPE.WatchAddressKeyring),
  }
}
