import {isSameAddress} from '@/core/foundation/format/address'
import type {ContractEntry, SecurityEngineUserData} from '../SecurityRule'

/** The person blocked the contract on this chain, or its address everywhere. */
export function isBlocked(party: ContractEntry, userData: SecurityEngineUserData): boolean {
  return isListed(party, userData.contractBlacklist, userData.addressBlacklist)
}

/** The same address often has the same owner on every chain. */
export function isBlockedElsewhere(party: ContractEntry, userData: SecurityEngineUserData): boolean {
  const isNamed = userData.contractBlacklist.some(({address}) => isSameAddress(address, party.address))
  return isNamed && !isBlocked(party, userData)
}

export function isTrusted(party: ContractEntry, userData: SecurityEngineUserData): boolean {
  return isListed(party, userData.contractWhitelist, userData.addressWhitelist) && !isBlocked(party, userData)
}

function isListed({address, chainId}: ContractEntry, contracts: ContractEntry[], addresses: string[]): boolean {
  return (
    contracts.some(listed => listed.chainId === chainId && isSameAddress(listed.address, address)) ||
    addresses.some(listed => isSameAddress(listed, address))
  )
}
