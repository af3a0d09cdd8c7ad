/*
 * Reads the tokens that can be received on the destination chain, and prepares them for a picker.
 * The answer is narrowed by the keyword, filtered, marked with the user's token settings and
 * finally sorted for the account. The request depends on both chains and the keyword, so each
 * combination has its own cached answer.
 */
import {skipToken, useQuery} from '@tanstack/react-query'
import {openapi} from '@/core/foundation/api/openapi'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {tokensMeantBy} from '@/core/foundation/tokens/tokensMeantBy'
import {useUserTokenSettings} from '@/core/portfolio/display/useUserTokenSettings'
import {filterTokens, markTokens} from '@/core/portfolio/selector/selectorLists'
import {useSortToken} from '@/core/portfolio/tokens/useSortToken'

export interface Destination {
  /** Its richest chains order the tokens that it does not hold. */
  account: {address: string} | null
  fromChainId: ChainServerId | undefined
  fromTokenId: string | undefined
  chainId: ChainServerId | undefined
}

/** The tokens that the remote API recommends to bridge to. They are read whenever their picker opens. */
export function useDestinationTokens(destination: Destination, keyword: string, isOpen: boolean) {
  const {account, fromChainId: from_chain_id, fromTokenId: from_token_id, chainId: to_chain_id} = destination
  // Both chains are required, but the token paid with may still be missing. Without a query the
  // read is skipped, and the list is built from no tokens.
  const query = from_chain_id && to_chain_id ? {from_chain_id, from_token_id, to_chain_id, q: keyword} : undefined
  const {data, isLoading, isError, refetch} = useQuery({
    queryKey: ['bridgeToTokens', query],
    queryFn: query ? () => openapi.getBridgeToTokenList(query) : skipToken,
    enabled: isOpen,
  })
  const {userTokenSettings} = useUserTokenSettings()
  const found = tokensMeantBy(keyword, data?.token_list ?? [])
  const list = useSortToken(markTokens(filterTokens(found, {}), userTokenSettings), account)
  // The retry exists only after a failed read, so its presence also tells that there was an error.
  return {list, isLoading, onRetry: isError ? () => void refetch() : undefined}
}
