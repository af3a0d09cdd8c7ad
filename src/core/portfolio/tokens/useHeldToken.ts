/*
 * Reads what an address holds of one token and returns a copy of the token with that amount. Until
 * an amount has arrived, the given token is passed on unchanged. `readAmount` asks the service for
 * custom testnets or the remote API, depending on the chain.
 */
import {skipToken, useQuery} from '@tanstack/react-query'
import {customTestnetService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {findChain, tokenIdOn} from '@/core/foundation/chains/findChain'
import {abstractTokenToTokenItem} from '@/core/foundation/tokens/convertTokens'
import {DisplayedToken} from '@/core/foundation/tokens/DisplayedToken'

/** The token with the amount that the address holds now. The amount that it came with may be that of a transfer. */
export function useHeldToken(address: string | undefined, token: DisplayedToken) {
  const query = useQuery({
    queryKey: ['heldAmount', address, token.id],
    queryFn: address ? () => readAmount(address, token) : skipToken,
  })
  // A failed reload keeps the last amount, so `isUnknown` is true only if none was ever read. Zero
  // is a known amount.
  const amount = query.data
  return {
    heldToken: amount === undefined ? token : new DisplayedToken({...abstractTokenToTokenItem(token), amount}),
    isLoading: query.isLoading,
    isUnknown: query.isError && amount === undefined,
    // Without an address there is no query function to run.
    reload: () => address && query.refetch(),
  }
}

async function readAmount(address: string, {chain: serverId, _tokenId: tokenId}: DisplayedToken): Promise<number> {
  const chain = findChain({serverId})
  // For a chain that is not found, both ids go to the remote API as they are.
  const id = chain ? tokenIdOn(chain, tokenId) : tokenId
  const {amount} = chain?.isTestnet
    ? await customTestnetService.getToken({chainId: chain.id, address, tokenId: id})
    : await openapi.getToken(address, chain?.serverId ?? serverId, id)
  return amount || 0
}
