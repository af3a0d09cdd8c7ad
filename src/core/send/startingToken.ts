import {preferenceService} from '@/core/container'
import type {Chain} from '@/core/foundation/chains/Chain'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {findChain, tokenIdOn} from '@/core/foundation/chains/findChain'
import {getRecommendToken, type TokenChoice} from '@/core/recipients/getRecommendToken'
import type {SendScreenParams} from '@/core/recipients/SendScreenParams'
import {reportError} from '@/platform/crashReports'

interface Start {
  from: string
  to: string
  route: SendScreenParams
  /** The send that is under way. It holds what the person has chosen since the route was made. */
  underWay: SendScreenParams
  /** The first in the order of the sender's chains. */
  firstChain: Chain | undefined
}

/** The token with which the form opens. The recipient has a say only where the person has chosen none. */
export async function startingToken({from, to, route, underWay, firstChain}: Start): Promise<TokenChoice> {
  const chosen =
    coinOf(route.safeInfo && findChain({id: route.safeInfo.chainId})) ?? namedBy(underWay) ?? namedBy(route)
  if (chosen) return chosen

  const last = preferenceService.getLastTimeSendToken(from)
  const usual = tokenOn(last && findChain({serverId: last.chain}), last?.id) ??
    coinOf(firstChain) ?? {chain: CHAINS.ETH.serverId, tokenId: CHAINS.ETH.nativeTokenAddress}
  return getRecommendToken({from, to, ...usual}).catch(error => {
    reportError(error)
    return usual
  })
}

function namedBy({chainEnum, tokenId}: SendScreenParams) {
  return tokenOn(chainEnum ? findChain({enum: chainEnum}) : undefined, tokenId)
}

function coinOf(chain: Chain | null | undefined) {
  return tokenOn(chain, chain?.nativeTokenAddress)
}

function tokenOn(chain: Chain | null | undefined, tokenId: string | undefined): TokenChoice | undefined {
  return chain && tokenId ? {chain: chain.serverId, tokenId: tokenIdOn(chain, tokenId)} : undefined
}
