import {keepPreviousData, useQuery} from '@tanstack/react-query'
import type {KeyringAccount} from '@/core/accounts/Account'
import {useLoadMatteredChainBalances} from '@/core/accounts/chainBalances/useLoadMatteredChainBalances'
import type {ChainEnum} from '@/core/foundation/chains/Chain'

/** Of these chains, a pinned one or else where the account holds most. There may be none, also after loading. */
export function useFirstChain(
  account: KeyringAccount | null | undefined,
  supportChains: readonly ChainEnum[],
  {enabled = true} = {},
) {
  const {fetchOrderedChainList} = useLoadMatteredChainBalances({account})
  const {data, isPending} = useQuery({
    queryKey: ['tradeFirstChain', account?.address, supportChains],
    queryFn: async () => ({chain: (await fetchOrderedChainList({supportChains})).firstChain?.enum}),
    enabled,
    // A remote list of chains comes after the built-in one, and must not empty the form for a moment.
    placeholderData: keepPreviousData,
  })
  return {firstChain: data?.chain, isPending}
}
