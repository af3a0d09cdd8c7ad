/** Outside dapps for the chains on which the wallet itself cannot swap or bridge. */

import {queryOptions, useQuery} from '@tanstack/react-query'
import {openTab} from '@/core/browser/tabs/tabStore'
import {fetchPublishedList} from '@/core/foundation/api/fetchPublishedList'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {useChainList} from '@/core/foundation/chains/useFindChain'
import {isRecord} from '@/core/foundation/isRecord'
import {useBridgeSupportedChains} from './bridgeLists'
import {SWAP_SUPPORT_CHAINS} from './dexes'
import type {TradeType} from './slippage'

export interface ExternalSwapBridgeDapp {
  name: string
  logo: string
  url: string
}

interface ListedDapp {
  serverIds: unknown[]
  dapp: ExternalSwapBridgeDapp
}

const CHAINS_OF_TRADE = {swap: 1, bridge: 2}

/** Both files are asked for once in a run of the app, whatever comes of it. */
const dappListsQuery = queryOptions({
  queryKey: ['externalTradeDapps'],
  async queryFn() {
    const [swap, bridge] = await Promise.all([
      fetchPublishedList('swap_dapp_chains.json'),
      fetchPublishedList('bridge_dapp_chains.json'),
    ])
    return {swap: swap.flatMap(readEntry), bridge: bridge.flatMap(readEntry)}
  },
  staleTime: Infinity,
  gcTime: Infinity,
  retryOnMount: false,
})

/** A swap gives its chain, a bridge both of its chains once they are chosen. */
export function useExternalSwapBridgeDapps(chains: ChainEnum | readonly ChainEnum[], kind: TradeType) {
  const lists = useQuery(dappListsQuery)
  const bridgeChains = useBridgeSupportedChains({enabled: kind === 'bridge'})
  const {mainnetList, testnetList} = useChainList()

  const asked = [chains].flat()
  const covered = kind === 'swap' ? SWAP_SUPPORT_CHAINS : bridgeChains
  const isSupportedChain = asked.every(chain => covered.includes(chain))
  const known = asked.flatMap(chain => findChain({enum: chain}, [...mainnetList, ...testnetList]) ?? [])
  const listed = !isSupportedChain && known.length === CHAINS_OF_TRADE[kind] ? (lists.data?.[kind] ?? []) : []
  const serving = listed.filter(({serverIds}) => known.every(({serverId}) => serverIds.includes(serverId)))
  return {isSupportedChain, data: serving.map(({dapp}) => dapp), loading: lists.isPending, openTab}
}

/** Tells the dapp who sent the visitor. The address keeps its own query and fragment. */
export function withUtmSource(url: string): string {
  return url.replace(/^[^#]*/, page => `${page}${page.includes('?') ? '&' : '?'}utm_source=ferno`)
}

/** The address as a list shows it. */
export function cleanURL(url: string): string {
  return url.replace(/^https?:\/\/(www\.)?/, '')
}

/** An entry of another shape is left out. */
function readEntry(entry: unknown): ListedDapp[] {
  if (!isRecord(entry) || !Array.isArray(entry.chain_ids) || !isRecord(entry.dapp)) return []
  const {id: url, name, logo_url: logo} = entry.dapp
  if (typeof url !== 'string' || typeof name !== 'string') return []
  return [{serverIds: entry.chain_ids, dapp: {name, url, logo: typeof logo === 'string' ? logo : ''}}]
}
