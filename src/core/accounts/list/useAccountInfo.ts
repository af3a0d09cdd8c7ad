import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {filterMyAccounts} from '../accountUtils'
import {useAccounts} from './useAccounts'
import {useSortAddressList} from './useSortAddressList'

/** So many own accounts count in a total. */
export const LEADING_ACCOUNTS = 10

/** The figures of the home that shows many addresses: the leading own accounts, and the rest. */
export function useAccountInfo() {
  const {accounts, status, fetchAccounts} = useAccounts({disableAutoFetch: true})
  const list = useSortAddressList(filterMyAccounts(accounts))
  const notTop10Addresses = list.slice(LEADING_ACCOUNTS)
  const gnosisAccounts = accounts.filter(({type}) => type === KEYRING_TYPE.GnosisKeyring)
  const watchAccounts = accounts.filter(({type}) => type === KEYRING_TYPE.WatchAddressKeyring)

  return {
    /** An address that two keyrings hold is there once. */
    top10Addresses: [...new Set(list.slice(0, LEADING_ACCOUNTS).map(({address}) => address.toLowerCase()))],
    list,
    notTop10Addresses,
    gnosisAccounts,
    watchAccounts,
    notMatterAccounts: [...notTop10Addresses, ...gnosisAccounts, ...watchAccounts],
    hasWatchAddress: watchAccounts.length > 0,
    hasSafeAddress: gnosisAccounts.length > 0,
    status,
    fetchAccounts,
  }
}
