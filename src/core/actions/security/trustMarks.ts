import {isSameContract} from '@/core/services/securityEngine/SecurityEngineService'
import type {ContractEntry, SecurityEngineUserData} from '@/core/services/securityEngine/SecurityRule'
import {apiSecurityEngine as api} from './apiSecurityEngine'

/** Whether a site, an address or a contract is on the person's list of trusted ones, or of blocked ones. */
export interface TrustMark {
  onWhitelist: boolean
  onBlacklist: boolean
}

export type MarkName = 'noMark' | 'trusted' | 'blocked'

export const TRUST_MARKS: Record<MarkName, TrustMark> = {
  noMark: {onWhitelist: false, onBlacklist: false},
  trusted: {onWhitelist: true, onBlacklist: false},
  blocked: {onWhitelist: false, onBlacklist: true},
}

/** Something that stands on both lists counts as blocked. */
export function markNameOf({onWhitelist, onBlacklist}: TrustMark): MarkName {
  if (onBlacklist) return 'blocked'
  return onWhitelist ? 'trusted' : 'noMark'
}

function contractMarkOf(userData: SecurityEngineUserData, contract: ContractEntry): TrustMark {
  const isOn = (list: ContractEntry[]) => list.some(entry => isSameContract(entry, contract))
  return {onWhitelist: isOn(userData.contractWhitelist), onBlacklist: isOn(userData.contractBlacklist)}
}

/** A contract on its chain. A chain without a server id has no contract lists: there the address itself is marked. */
export function markOf(userData: SecurityEngineUserData, party: ContractEntry): TrustMark {
  if (party.chainId) return contractMarkOf(userData, party)
  const address = party.address.toLowerCase()
  return {
    onWhitelist: userData.addressWhitelist.includes(address),
    onBlacklist: userData.addressBlacklist.includes(address),
  }
}

const CONTRACT_STEPS = {
  noMark: [api.removeContractBlacklist, api.removeContractWhitelist],
  trusted: [api.addContractWhitelist],
  blocked: [api.addContractBlacklist],
}

const ADDRESS_STEPS = {
  noMark: [api.removeAddressBlacklist, api.removeAddressWhitelist],
  trusted: [api.addAddressWhitelist],
  blocked: [api.addAddressBlacklist],
}

export function storeMark(mark: MarkName, {address, chainId}: ContractEntry) {
  if (chainId) for (const step of CONTRACT_STEPS[mark]) step({address, chainId})
  else for (const step of ADDRESS_STEPS[mark]) step(address)
}

export function originMarkOf(userData: SecurityEngineUserData, origin: string): TrustMark {
  const entry = origin.toLowerCase()
  return {onWhitelist: userData.originWhitelist.includes(entry), onBlacklist: userData.originBlacklist.includes(entry)}
}

const ORIGIN_STEPS = {
  noMark: [api.removeOriginBlacklist, api.removeOriginWhitelist],
  trusted: [api.addOriginWhitelist],
  blocked: [api.addOriginBlacklist],
}

export function storeOriginMark(mark: MarkName, origin: string) {
  for (const step of ORIGIN_STEPS[mark]) step(origin)
}
