import {openapi, testOpenapi} from '@/core/foundation/api/openapi'
import type {ComplexProtocol} from '@/core/foundation/api/records/protocols'
import {requestOpenApiWithChainId} from '@/core/foundation/api/requestOpenApi'
import {pQueue} from '../pQueue'
import {formatAppChain} from './appChains'

export function loadPortfolioSnapshot(address: string): Promise<ComplexProtocol[]> {
  return pQueue.add(() => openapi.getComplexProtocolList(address))
}

export function loadTestnetPortfolioSnapshot(address: string): Promise<ComplexProtocol[]> {
  return pQueue.add(() => testOpenapi.getComplexProtocolList(address))
}

export function loadAppChainList(address: string) {
  return pQueue.add(() => openapi.getAppChainList(address))
}

/** Null when they could not be fetched, which is not the same as having none. */
export function loadAppChainComplexProtocols(address: string): Promise<ComplexProtocol[] | null> {
  return loadAppChainList(address)
    .then(({apps}) => (apps ?? []).map(formatAppChain))
    .catch(() => null)
}

/** The projects in the order of their ids. When `tolerant`, one that could not be fetched is null. */
export function batchLoadProjects(
  addr: string,
  ids: readonly string[],
  isTestnet = false,
  tolerant = false,
): Promise<(ComplexProtocol | null)[]> {
  const loads = ids.map(id =>
    pQueue.add(() => requestOpenApiWithChainId(({openapi}) => openapi.getProtocol({addr, id}), {isTestnet})),
  )
  return Promise.all(tolerant ? loads.map(load => load.catch(() => null)) : loads)
}
