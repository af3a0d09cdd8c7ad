import type {ChainServerId} from '@/core/foundation/chains/Chain'
import type {ChainBalances} from '@/core/foundation/chains/sortChains'
import {groupBy, largestFirst} from '@/core/foundation/lists'

export interface ChipToken {
  id: string
  chain: ChainServerId
  logo_url?: string | null
  is_core?: boolean | null
}

export type TokenChips = ReadonlyMap<ChainServerId, readonly ChipToken[]>

const MIN_USD_VALUE = 10
const MAX_CHIPS = 5

/** For each chain the tokens that make up more than a tenth of what it holds, the most valuable first. */
export function tokenChips<Token extends ChipToken>(
  tokens: readonly Token[],
  usdValueOf: (token: Token) => number,
  balances: ChainBalances,
): TokenChips {
  const main = tokens.filter(token => {
    const value = usdValueOf(token)
    return token.is_core && value >= MIN_USD_VALUE && value > (balances[token.chain]?.usd_value ?? 0) / 10
  })
  const byChain = groupBy(largestFirst(main, usdValueOf), token => token.chain)
  return new Map([...byChain].map(([chain, ofChain]) => [chain, ofChain.slice(0, MAX_CHIPS)]))
}
