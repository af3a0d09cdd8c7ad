import {L2_DEPOSIT_ADDRESS_MAP} from '@/core/foundation/config/gasAccountAddresses'

/** Names of Ferno's own addresses, by address in lower case. They are shown as labels, with Ferno's logo. */
export const ALIAS_ADDRESS: Readonly<Record<string, string>> = Object.fromEntries(
  Object.values(L2_DEPOSIT_ADDRESS_MAP).map(address => [address, 'Ferno Gas Account']),
)
