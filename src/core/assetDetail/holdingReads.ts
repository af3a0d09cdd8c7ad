/** The three places that know how much of a token an address holds. */

import {skipToken, useQuery, useQueryClient} from '@tanstack/react-query'
import {TokenItemEntity} from '@/core/database/entities/TokenItemEntity'
import {useAppOrmSyncEvents} from '@/core/database/useAppOrmSyncEvents'
import {openapi} from '@/core/foundation/api/openapi'
import {isSameAddress} from '@/core/foundation/format/address'
import {readAnew} from '@/core/foundation/query/readAnew'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import {ASSET_KINDS} from '@/core/portfolio/assetKinds'
import type {AddressAmount} from './holders'

/** The token as the remote API has it now, with the amount of one address. It is read anew each time it is enabled. */
export function useFreshToken(address: string | undefined, {chain, _tokenId}: TaggedToken, enabled: boolean) {
  const client = useQueryClient()
  const queryKey = ['freshToken', address, chain, _tokenId]
  const query = useQuery({
    queryKey,
    queryFn: address ? () => openapi.getToken(address, chain, _tokenId) : skipToken,
    enabled,
  })
  // This amount goes before the cached one, so it must not stay behind when the cache learns of a change.
  useAppOrmSyncEvents({
    taskFor: [ASSET_KINDS.tokens.task],
    onRemoteDataUpserted({owner_addr, syncDetails}) {
      if (enabled && syncDetails.round === 0 && isSameAddress(owner_addr, address)) void readAnew(client, {queryKey})
    },
  })
  return query
}

export function useCachedAmounts(addresses: readonly string[], {chain, _tokenId}: TaggedToken) {
  // Their order follows the balances, and a new order needs no new read.
  const owners = [...addresses].sort()
  const query = useQuery({
    queryKey: ['cachedAmounts', owners, chain, _tokenId],
    async queryFn(): Promise<AddressAmount[]> {
      const rows = await TokenItemEntity.batchMultiAddressTokensByIdAndChain(owners, chain, _tokenId)
      return rows.map(({owner_addr, amount}) => ({address: owner_addr, amount}))
    },
  })
  // The home may still be filling the cache.
  useAppOrmSyncEvents({taskFor: [ASSET_KINDS.tokens.task], onRemoteDataUpserted: () => void query.refetch()})
  return query
}

/**
 * Asks the remote API about those lower-case addresses of which the cache knows nothing at all, because the home was
 * left before it had read them. They would seem to hold none of the token.
 */
export function useUncachedAmounts(addresses: readonly string[], {chain, _tokenId}: TaggedToken, enabled: boolean) {
  const owners = [...addresses].sort()
  async function amountOf(address: string): Promise<AddressAmount[]> {
    if (await TokenItemEntity.findOne({where: {owner_addr: address}})) return []
    const {amount} = await openapi.getToken(address, chain, _tokenId)
    return [{address, amount}]
  }
  return useQuery({
    queryKey: ['uncachedAmounts', owners, chain, _tokenId],
    queryFn: async () => (await Promise.all(owners.map(amountOf))).flat(),
    enabled,
  })
}
