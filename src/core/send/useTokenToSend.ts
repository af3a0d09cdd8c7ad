import {skipToken, useQuery} from '@tanstack/react-query'
import {useStore} from 'jotai'
import {useEffect, useEffectEvent, useId, useState} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import {useLoadMatteredChainBalances} from '@/core/accounts/chainBalances/useLoadMatteredChainBalances'
import {customTestnetService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain} from '@/core/foundation/chains/Chain'
import {findChain} from '@/core/foundation/chains/findChain'
import {useFindChain} from '@/core/foundation/chains/useFindChain'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {readAfterChange} from '@/core/foundation/query/readAfterChange'
import {customTestnetTokenToTokenItem, tokenRecordToTokenItem} from '@/core/foundation/tokens/convertTokens'
import {readUnchanged} from '@/core/portfolio/balances/renewBalances'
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
  const read = tokenId ? () => readUnchanged(address, () => loadCurrentToken(address, chain, tokenId)) : undefined
  const loaded = useQuery({
    queryKey: ['tokenToSend', address, choice?.chain, chain?.id, tokenId],
    queryFn: read ?? skipToken,
    enabled: isFocused,
  })
  const reload = () => void (read ? loaded : start).refetch()
  useAfterTransactions(isFocused, () => read && readAfterChange(loaded))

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
    record: loaded.data,
    isError: read ? loaded.isError : start.isError,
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

function useAfterTransactions(isListening: boolean, listener: () => void) {
  const onEnded = useEffectEvent(listener)
  useEffect(() => {
    if (!isListening) return
    const hear = () => onEnded()
    eventBus.on(EVENTS.RELOAD_TX, hear)
    return () => void eventBus.off(EVENTS.RELOAD_TX, hear)
  }, [isListening])
}
