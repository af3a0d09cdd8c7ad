import type {Address} from 'viem'

/** Records of the remote API and the keys of maps hold addresses in lower case. */
export function lowerCase(address: Address): Address {
  return `0x${address.slice(2).toLowerCase()}`
}
