import type {KeyringAccount} from '../Account'
import {sortAccountList} from '../accountUtils'
import {usePinAddresses} from './usePinAddresses'

/** Pinned accounts first, each group richest first. */
export function useSortAddressList<T extends KeyringAccount & {balance?: number}>(accounts: readonly T[]): T[] {
  const {pinAddresses} = usePinAddresses({disableAutoFetch: true})
  return sortAccountList(accounts, {highlightedAddresses: pinAddresses})
}
