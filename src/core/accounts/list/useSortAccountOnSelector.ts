import type {KeyringAccount} from '../Account'
import {isSameAccount} from '../accountUtils'
import {groupAccounts} from './groupAccounts'
import {useAccounts} from './useAccounts'
import {usePinAddresses} from './usePinAddresses'

/** The wallet's accounts in the groups of a picker, as last loaded. */
export function useSortAccountOnSelector() {
  const {accounts} = useAccounts({disableAutoFetch: true})
  const {pinAddresses, isPinnedAccount} = usePinAddresses({disableAutoFetch: true})
  const copies = accounts.map(account => ({...account}))
  return {...groupAccounts(copies, pinAddresses), totalCountOfAccount: accounts.length, isPinnedAccount}
}

/** Also tells which of the folded groups holds the selected account. */
export function useAccountSelectorList({selectedAccount}: {selectedAccount?: KeyringAccount | null}) {
  const {myAddresses, safeAddresses, watchAddresses} = useSortAccountOnSelector()
  const isSelected = (account: KeyringAccount) =>
    isSameAccount(account, selectedAccount) && account.address === selectedAccount?.address
  return {
    myAddresses,
    safeAddresses,
    watchAddresses,
    shouldSafeAddressesExpanded: safeAddresses.some(isSelected),
    shouldWatchAddressesExpanded: watchAddresses.some(isSelected),
  }
}
