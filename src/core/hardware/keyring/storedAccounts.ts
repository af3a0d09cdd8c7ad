import {getAddress} from 'viem/utils'
import {isRecord} from '@/core/foundation/isRecord'

interface StoredAccounts<Detail> {
  accounts: string[]
  accountDetails: Record<string, Detail>
}

/** The addresses in a vault's entry. Fails unless each has its detail: the vault then keeps the entry as it is. */
export function readStoredAccounts<Detail>(
  data: unknown,
  isDetail: (value: unknown) => value is Detail,
): StoredAccounts<Detail> {
  const malformed = new Error('The data of the hardware keyring is malformed')
  if (!isRecord(data)) throw malformed
  const {accounts = [], accountDetails = {}} = data
  if (!Array.isArray(accounts) || !isRecord(accountDetails)) throw malformed
  const details = accounts.map((address): [string, Detail] => {
    const detail = accountDetails[getAddress(address)]
    if (!isDetail(detail)) throw malformed
    return [getAddress(address), detail]
  })
  return {accounts: details.map(([address]) => address.toLowerCase()), accountDetails: Object.fromEntries(details)}
}
