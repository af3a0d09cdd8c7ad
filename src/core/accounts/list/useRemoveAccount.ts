import {keyringService} from '@/core/container'
import {deleteDBResourceForAddress} from '@/core/database/deleteDBResourceForAddress'
import type {KeyringAccount} from '../Account'
import {type RemovalOptions, removeAddress} from '../apisAddress'
import {useAccounts} from './useAccounts'
import {usePinAddresses} from './usePinAddresses'

/** Gives a function that removes an account and, with an address's last account, what is cached of the address. */
export function useRemoveAccount() {
  const {fetchAccounts} = useAccounts({disableAutoFetch: true})
  const {getPinAddressesAsync} = usePinAddresses({disableAutoFetch: true})

  return async (account: KeyringAccount, options?: RemovalOptions): Promise<void> => {
    await removeAddress(account, options)
    await Promise.all([fetchAccounts(), getPinAddressesAsync()])
    if (!(await keyringService.hasAddress(account.address))) await deleteDBResourceForAddress(account.address)
  }
}
