import {securityEngineService as service} from '@/core/container'
import type {ContractEntry, SecurityEngineUserData, SecurityFacts} from '@/core/services/securityEngine/SecurityRule'

/** The security engine for screens. An entry that joins a list leaves the opposite one first. */
export const apiSecurityEngine = {
  getSecurityEngineRules: () => service.getRules(),
  getSecurityEngineUserData: () => service.getUserData(),
  executeSecurityEngine: (facts: SecurityFacts) => service.execute(facts),
  updateUserData: (userData: SecurityEngineUserData) => service.updateUserData(userData),

  ruleEnableStatusChange(id: string, enable: boolean) {
    if (enable) service.enableRule(id)
    else service.disableRule(id)
  },

  // A block warns on every chain, so it is lifted on all of them. Trust holds for one chain only.
  addContractWhitelist(contract: ContractEntry) {
    service.removeContractBlacklistFromAllChains(contract)
    service.addContractWhitelist(contract)
  },
  addContractBlacklist(contract: ContractEntry) {
    service.removeContractWhitelist(contract)
    service.addContractBlacklist(contract)
  },
  removeContractWhitelist: (contract: ContractEntry) => service.removeContractWhitelist(contract),
  removeContractBlacklist: (contract: ContractEntry) => service.removeContractBlacklistFromAllChains(contract),

  addAddressWhitelist(address: string) {
    service.removeAddressBlacklist(address)
    service.addAddressWhitelist(address)
  },
  addAddressBlacklist(address: string) {
    service.removeAddressWhitelist(address)
    service.addAddressBlacklist(address)
  },
  removeAddressWhitelist: (address: string) => service.removeAddressWhitelist(address),
  removeAddressBlacklist: (address: string) => service.removeAddressBlacklist(address),

  addOriginWhitelist(origin: string) {
    service.removeOriginBlacklist(origin)
    service.addOriginWhitelist(origin)
  },
  addOriginBlacklist(origin: string) {
    service.removeOriginWhitelist(origin)
    service.addOriginBlacklist(origin)
  },
  removeOriginWhitelist: (origin: string) => service.removeOriginWhitelist(origin),
  removeOriginBlacklist: (origin: string) => service.removeOriginBlacklist(origin),
}
