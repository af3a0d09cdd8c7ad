/** Where the wallet bridges, and through whom. A list is asked for when a screen opens, and outlives the screen. */

import {queryOptions, useQuery} from '@tanstack/react-query'
import {openapi} from '@/core/foundation/api/openapi'
import type {BridgeAggregator} from '@/core/foundation/api/records/bridge'
import type {ChainEnum} from '@/core/foundation/chains/Chain'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {findChain} from '@/core/foundation/chains/findChain'
import {useChainList} from '@/core/foundation/chains/useFindChain'

const BUILT_IN_CHAINS = 'arb matic era base op linea xdai eth mnt mode bsc scrl avax zora'.split(' ')
const NO_AGGREGATORS: readonly BridgeAggregator[] = []

const bridgeChainsQuery = queryOptions({
  queryKey: ['bridgeChains'],
  async queryFn() {
    const serverIds = await openapi.getBridgeSupportChainV2()
    // As a failure, an empty reply leaves the list as it was.
    if (!serverIds.length) throw new Error('The list of bridged chains is empty')
    return serverIds
  },
  gcTime: Infinity,
})

/** A form that must tell "no aggregator" from "could not be asked" reads this query itself. */
export const aggregatorsQuery = queryOptions({
  queryKey: ['bridgeAggregators'],
  queryFn: () => openapi.getBridgeAggregatorList(),
  gcTime: Infinity,
})

/** A server id that nobody knows stays in the list as it is, and matches no chain. */
export function useBridgeSupportedChains({enabled = true} = {}): readonly ChainEnum[] {
  const serverIds = useQuery({...bridgeChainsQuery, enabled}).data ?? BUILT_IN_CHAINS
  const known = [...useChainList().mainnetList, ...Object.values(CHAINS)]
  return serverIds.map(serverId => findChain({serverId}, known)?.enum ?? serverId)
}

export function useAggregatorsList(): readonly BridgeAggregator[] {
  return useQuery(aggregatorsQuery).data ?? NO_AGGREGATORS
}
