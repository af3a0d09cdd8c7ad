import {useQuery} from '@tanstack/react-query'
import {openapi} from '@/core/foundation/api/openapi'
import type {ChainServerId} from '@/core/foundation/chains/Chain'

/** Who stands behind a token and where it trades. */
export function useTokenEntity(tokenId: string, chain: ChainServerId) {
  return useQuery({queryKey: ['tokenEntity', chain, tokenId], queryFn: () => openapi.getTokenEntity(tokenId, chain)})
}
