import type {KeyringAccount} from '@/core/accounts/Account'
import {findAccountByPriority} from '@/core/accounts/accountUtils'
import {isSameAddress} from '@/core/foundation/format/address'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'

/** The account that can act for an address: that of the keyring which signed, or else the easiest one to sign with. */
export function owningAccount<Account extends KeyringAccount>(
  accounts: readonly Account[],
  {address, keyringType}: {address?: string; keyringType?: string},
): Account | undefined {
  const holders = accounts.filter(
    account => isSameAddress(account.address, address) && account.type !== KEYRING_TYPE.WatchAddressKeyring,
  )
  return holders.find(account => account.type === keyringType) ?? findAccountByPriority(holders)
}
