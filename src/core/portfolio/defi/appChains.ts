import type {ComplexProtocol} from '@/core/foundation/api/records/protocols'

/** An app that runs on no chain of the wallet is listed among the DeFi projects, under a chain id of its own. */
export const APP_CHAIN_PREFIX = 'FERNO_APP_CHAIN_'

export function makeAppChainFromId(appId: string): string {
  return `${APP_CHAIN_PREFIX}${appId}`
}

export function isAppChain(chain: string): boolean {
  return chain.startsWith(APP_CHAIN_PREFIX)
}

export function formatAppChain(app: Omit<ComplexProtocol, 'chain'>): ComplexProtocol {
  return {...app, chain: makeAppChainFromId(app.id), has_supported_portfolio: true, tvl: 0}
}
