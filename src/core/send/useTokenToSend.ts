import {skipToken, useQuery} from '@tanstack/react-query'
import {useStore} from 'jotai'
import {useId, useState} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import {useLoadMatteredChainBalances} from '@/core/accounts/chainBalances/useLoadMatteredChainBalances'
import {customTestnetService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {customTestnetTokenToTokenItem, tokenRecordToTokenItem} from '@/core/foundation/tokens/convertTokens'
import {useIsAppSeen} from '@/core/foundation/useIsAppSeen'
import {useFollowBalances} from '@/core/portfolio/balances/renewBalances'
import {useOwnDecimals} from '@/core/portfolio/tokens/ownDecimals'
import type {SendScreenParams} from '@/core/recipients/SendScreenParams'
import {sendScreenParamsAtom} from '@/core/recipients/useSendRoutes'
import {startingToken} from './startingToken'

export interface Sending {
  account: KeyringAccount
  to: string
  route: SendScreenParams
  isFocused: boolean
}

/** The token of the form. It changes only when the person picks another one. */
export function useTokenToSend(sending: Sending) {
  const {account, isFocused} = sending
  const store = useStore()
  const start = useStartingToken(sending)
  const [picked, setPicked] = useState<TokenItem>()
  const choice = picked ? {chain: picked.chain, tokenId: picked.id} : start.data
  const chain = useFindChain({serverId: choice?.chain})
  const tokenId = choice?.tokenId

  const {address} = account
  const read = tokenId ? () => loadCurrentToken(address, chain, tokenId) : undefined
  // What has come in while the phone was put away counts too.
  const isAppSeen = useIsAppSeen()
  const loaded = useQuery({
    queryKey: ['tokenToSend', address, choice?.chain, chain?.id, tokenId],
    queryFn: read ?? skipToken,
    enabled: isFocused && isAppSeen,
  })
  const {isMiscounted, awaitsDecimals} = useOwnDecimals(chain?.serverId, tokenId, loaded.data)
  const reload = () => void (read ? loaded : start).refetch()
  useFollowBalances(address, {queryKey: ['tokenToSend', address]})

  /** The choice outlives this form: another sender or recipient starts with it. */
  function keep({chain, id}: TokenItem) {
    const chainEnum = findChain({serverId: chain})?.enum
    store.set(sendScreenParamsAtom, params => ({...params, chainEnum, tokenId: id}))
  }

  function pick(token: TokenItem) {
    keep(token)
    setPicked(token)
  }

  return {
    chain,
    /** What the form shows. A token from a list has no balance to rely on. */
    token: loaded.data ?? picked,
    /** With the sender's balance. Nothing is sent without it. */
    record: isMiscounted ? undefined : loaded.data,
    isError: isMiscounted || (read ? loaded.isError : start.isError),
    /** Its contract has other decimals, so there is no record to rely on. */
    isMiscounted,
    /** Nothing is to be confirmed before its contract had its say. */
    awaitsDecimals,
    reload,
    /** Whoever enters an amount has chosen the token that it is of. */
    keepLoaded: () => loaded.data && keep(loaded.data),
    pick,
  }
}

function useStartingToken({account: {address}, to, route}: Sending) {
  const store = useStore()
  const {fetchOrderedChainList} = useLoadMatteredChainBalances({account: {address}})
  return useQuery({
    queryKey: ['startingToken', address, to, useId()],
    queryFn: async () => {
      const {firstChain} = await fetchOrderedChainList()
      return startingToken({from: address, to, route, underWay: store.get(sendScreenParamsAtom), firstChain})
    },
    staleTime: Number.POSITIVE_INFINITY,
  })
}

async function loadCurrentToken(address: string, chain: Chain | undefined, tokenId: string): Promise<TokenItem> {
  if (!chain) throw new Error(`The chain of ${tokenId} is not known`)
  if (chain.isTestnet) {
    const token = await customTestnetService.getToken({address, chainId: chain.id, tokenId})
    return customTestnetTokenToTokenItem(token)
  }
  return tokenRecordToTokenItem(await openapi.getToken(address, chain.serverId, tokenId))
}
