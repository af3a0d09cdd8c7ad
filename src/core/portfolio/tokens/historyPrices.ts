import {requestOpenApiWithChainId} from '@/core/foundation/api/requestOpenApi'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {chunk} from '@/core/foundation/lists'
import type {TokenPrices} from '../defi/DisplayedPortfolio'
import {pQueue} from '../pQueue'

const IDS_PER_REQUEST = 100

/** Prices at a time, in seconds since the epoch. A price that could not be fetched is missing. */
export async function getTokenHistoryPrice(
  chainId: ChainServerId,
  ids: readonly string[],
  timeAt: number,
  isTestnet = false,
): Promise<TokenPrices> {
  const load = (part: string[]) =>
    requestOpenApiWithChainId(({openapi}) => openapi.getTokenHistoryDict({chainId, ids: part.join(), timeAt}), {
      isTestnet,
    })
  const answers = await Promise.allSettled(chunk(ids, IDS_PER_REQUEST).map(part => pQueue.add(() => load(part))))
  return Object.assign({}, ...answers.map(answer => (answer.status === 'fulfilled' ? answer.value : {})))
}

/** The same for several chains. A chain without any price is left out. */
export async function getMissedTokenPrice(
  idsByChain: Readonly<Record<ChainServerId, Iterable<string>>> | undefined,
  timeAt: number,
  isTestnet = false,
): Promise<Record<ChainServerId, TokenPrices> | undefined> {
  const chains = Object.entries(idsByChain ?? {})
  if (!chains.length) return undefined
  const prices = await Promise.all(
    chains.map(
      async ([chain, ids]) => [chain, await getTokenHistoryPrice(chain, [...ids], timeAt, isTestnet)] as const,
    ),
  )
  return Object.fromEntries(prices.filter(([, ofChain]) => Object.keys(ofChain).length))
}
