/** The chains and tokens of the bridge form: those that it opens with, and the ways in which they change. */

import {skipToken, useQuery} from '@tanstack/react-query'
import {useState} from 'react'
import type {KeyringAccount} from '@/core/accounts/Account'
import {openapi} from '@/core/foundation/api/openapi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Chain, ChainEnum} from '@/core/foundation/chains/Chain'
import {CHAINS, CHAINS_ENUM} from '@/core/foundation/chains/chainTable'
import {findChain} from '@/core/foundation/chains/findChain'
import type {BridgeParams} from '@/core/foundation/navigation/RouteParams'
import {useBridgeSupportedChains} from '@/core/trade/bridgeLists'
import {useFirstChain} from '@/core/trade/form/useFirstChain'
import type {TokenChoice} from '@/core/trade/form/useTradeToken'
import {findKnownChain} from '@/core/trade/tradeChains'
import {getChainDefaultToken} from '@/core/trade/tradeTokens'
import {getBridgeList} from '../bridgeHistory'

/**
 * Both fields are optional: an empty side stands for a chain that is not known yet or not found,
 * and a side with only a chain still waits for its token.
 */
interface Side {
  chain?: Chain
  token?: TokenChoice
}

/**
 * An absent side follows the suggestion. An empty one counts as chosen, because `??` passes over
 * only null and undefined.
 */
interface Choices {
  from?: Side
  to?: Side
}

/** A side follows what is suggested for the account until the person chooses it: a late suggestion replaces no choice. */
export function useBridgeSides(account: KeyringAccount | null | undefined, params: BridgeParams) {
  const address = account?.address
  const [chosen, setChosen] = useState<Choices>(() => ({from: sideOfRoute(params)}))
  const [chooser, setChooser] = useState(address)
  // Setting state while rendering makes React render again at once, so the choices made for one
  // account are never shown for another. The destination is always dropped; the origin stays only
  // if the route named a chain.
  if (chooser !== address) {
    setChooser(address)
    setChosen({from: params.chainEnum ? chosen.from : undefined})
  }

  const startChain = useStartChain(account)
  const from = chosen.from ?? coinSide(startChain)
  const fromChain = from.chain
  // The key holds the account and the origin chain, so a change of either asks anew. Until both
  // are known, nothing is asked.
  const {data: suggested} = useQuery({
    queryKey: ['bridgeDestination', address, fromChain?.serverId],
    queryFn: address && fromChain ? () => suggestDestination(address, fromChain) : skipToken,
  })
  const to = chosen.to ?? suggested ?? {}
  // Merges into the latest state, so choosing one side keeps the other even when two choices come
  // in a row.
  const choose = (choices: Choices) => setChosen(before => ({...before, ...choices}))

  return {
    from,
    to,
    switchFromChain: (chain: ChainEnum) => choose({from: coinSide(findKnownChain(chain))}),
    // The token is left out, since one chosen on the former chain does not belong to the new one.
    switchToChain: (chain: ChainEnum) => choose({to: {chain: findKnownChain(chain)}}),
    setFromToken: (token: TokenItem) => choose({from: sideOfToken(token)}),
    setToToken: (token: TokenItem) => choose({to: sideOfToken(token)}),
    // Both sides become choices, even a destination that was only suggested. Otherwise the
    // suggestion for the new origin chain would replace it.
    switchToken: () => choose({from: to, to: from}),
  }
}

function useStartChain(account: KeyringAccount | null | undefined): Chain | undefined {
  // While the first chain is pending there is none, so the form does not start on Ethereum and
  // then jump. Ethereum serves only when the answer names no chain.
  const {firstChain = CHAINS_ENUM.ETH, isPending} = useFirstChain(account, useBridgeSupportedChains())
  return isPending ? undefined : findKnownChain(firstChain)
}

/** Where the account has last bridged to, or else the chain that the remote API recommends. Never the same chain. */
async function suggestDestination(address: string, from: Chain): Promise<Side> {
  const [latest] = (await getBridgeList(address, 0, 1)).history_list
  const last = latest?.to_token ? sideOfToken(latest.to_token) : {}
  // An account that last bridged to Ethereum and now pays from Ethereum gets the recommendation
  // instead.
  if (last.chain && last.chain.enum !== from.enum) return last
  const {to_chain_id} = await openapi.getRecommendBridgeToChain({from_chain_id: from.serverId})
  return to_chain_id === from.serverId ? {} : {chain: findChain({serverId: to_chain_id})}
}

function sideOfRoute({chainEnum, tokenId}: BridgeParams): Side | undefined {
  if (!chainEnum) return undefined
  const chain = findKnownChain(chainEnum) ?? CHAINS.ETH
  return tokenId ? {chain, token: {id: tokenId}} : coinSide(chain)
}

function coinSide(chain: Chain | undefined): Side {
  return chain ? {chain, token: getChainDefaultToken(chain.enum)} : {}
}

function sideOfToken(token: TokenItem): Side {
  // A token on a chain that is not found gives an empty side, never a token without its chain.
  const chain = findChain({serverId: token.chain})
  return chain ? {chain, token} : {}
}
