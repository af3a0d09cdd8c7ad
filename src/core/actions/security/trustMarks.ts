import {securityEngineService as service} from '@/core/container'
import {isSameContract} from '@/core/securityEngine/SecurityEngineService'
import type {ContractEntry, SecurityEngineUserData} from '@/core/securityEngine/SecurityRule'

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

const MARK_CONTRACT: Record<MarkName, (contract: ContractEntry) => void> = {
  noMark(contract) {
    service.removeContractBlacklistFromAllChains(contract)
    service.removeContractWhitelist(contract)
  },
  trusted: contract => service.addContractWhitelist(contract),
  blocked: contract => service.addContractBlacklist(contract),
}

const MARK_ADDRESS: Record<MarkName, (address: string) => void> = {
  noMark(address) {
    service.removeAddressBlacklist(address)
    service.removeAddressWhitelist(address)
  },
  trusted: address => service.addAddressWhitelist(address),
  blocked: address => service.addAddressBlacklist(address),
}

export function storeMark(mark: MarkName, {address, chainId}: ContractEntry) {
  if (chainId) MARK_CONTRACT[mark]({address, chainId})
  else MARK_ADDRESS[mark](address)
}

export function originMarkOf(userData: SecurityEngineUserData, origin: string): TrustMark {
  const entry = origin.toLowerCase()
  return {onWhitelist: userData.originWhitelist.includes(entry), onBlacklist: userData.originBlacklist.includes(entry)}
}

const MARK_ORIGIN: Record<MarkName, (origin: string) => void> = {
  noMark(origin) {
    service.removeOriginBlacklist(origin)
    service.removeOriginWhitelist(origin)
  },
  trusted: origin => service.addOriginWhitelist(origin),
  blocked: origin => service.addOriginBlacklist(origin),
}

export function storeOriginMark(mark: MarkName, origin: string) {
  MARK_ORIGIN[mark](origin)
}
