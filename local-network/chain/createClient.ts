/*
 * Builds a viem client for one Anvil node, with test, public and wallet actions together. Requests
 * made at the same moment share one HTTP call, and a failed request is not repeated.
 */
import {createTestClient, defineChain, http, publicActions, walletActions} from 'viem'
import type {ChainFacts} from './catalog'

export type ChainClient = ReturnType<typeof createClient>

export function createClient({id, name, coin}: ChainFacts, url: string) {
  const nativeCurrency = {name: coin.name, symbol: coin.symbol, decimals: 18}
  const chain = defineChain({id, name, nativeCurrency, rpcUrls: {default: {http: [url]}}})
  return createTestClient({
    chain,
    mode: 'anvil',
    transport: http(url, {batch: true, retryCount: 0}),
    pollingInterval: 5,
  })
    .extend(publicActions)
    .extend(walletActions)
}
