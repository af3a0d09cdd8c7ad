import {dappService, sessionService} from '@/core/container'
import type {Chain} from '@/core/foundation/chains/Chain'
import {findChainByEnum} from '@/core/foundation/chains/findChain'
import type {DappRecord} from './DappRecord'
import {BroadcastEvent} from './pageProtocol'

/** The chain that the pages of an origin see; Ethereum for a site that never chose. */
export function chainOfOrigin(origin: string): Chain {
  const chain = findChainByEnum(dappService.getDapp(origin)?.chainId, {fallback: true})
  if (!chain) throw new Error('There is no chain')
  return chain
}

/**
 * For the answer to a page that asks for its chain. A site whose chain is missing from the published list just now is on
 * Ethereum from then on: its pages would not hear of it when the chain comes back, and pay there.
 */
export function tellChainOf(origin: string): Chain {
  const chain = chainOfOrigin(origin)
  const site = dappService.getDapp(origin)
  if (site?.chainId && !findChainByEnum(site.chainId)) updateDappChain({...site, chainId: chain.enum})
  return chain
}

export function pushChainChanged(origin: string, {hex, network}: Chain) {
  sessionService.broadcastEvent(BroadcastEvent.chainChanged, {chainId: hex, networkVersion: network}, origin)
}

export function pushAccountsChanged(origin: string, accounts: string[]) {
  sessionService.broadcastEvent(BroadcastEvent.accountsChanged, accounts, origin)
}

/** Stores the record, and tells the site's open pages their chain. */
export function updateDappChain(dapp: DappRecord) {
  dappService.updateDapp(dapp)
  const chain = findChainByEnum(dapp.chainId)
  if (dapp.isConnected && chain) pushChainChanged(dapp.origin, chain)
}
