/** What developers can set to rehearse a send. A public build asks for none of it. */
import {getDefaultStore} from 'jotai'
import type {Chain} from '@/core/foundation/chains/Chain'
import {isNonPublicProductionEnv, isSelfhostRegPkg} from '@/core/foundation/config/buildFlags'
import {mockBatchRevokeAtom} from '@/core/foundation/config/mockBatchRevoke'

/** Stands for the hash while the mock submit is on. Nothing was signed. */
export const MOCK_HASH = 'mock_hash'

const rehearsal = () => getDefaultStore().get(mockBatchRevokeAtom)

export function mocksSubmit(): boolean {
  return isNonPublicProductionEnv && rehearsal().DEBUG_MOCK_SUBMIT
}

/** A connected wallet names the hash of what it has sent, and can say anything. */
export function isMockHash(hash: string): boolean {
  return isNonPublicProductionEnv && hash === MOCK_HASH
}

/** True for about every second send while the switch is on. */
export function feignsFailedSimulation(): boolean {
  return isSelfhostRegPkg && rehearsal().DEBUG_SIMULATION_FAILED && Math.random() < 0.5
}

export function rehearsedGasUsdLimit(chain: Chain): number | undefined {
  if (!isSelfhostRegPkg) return undefined
  return rehearsal()[chain.enum === 'ETH' ? 'DEBUG_ETH_GAS_USD_LIMIT' : 'DEBUG_OTHER_CHAIN_GAS_USD_LIMIT']
}
