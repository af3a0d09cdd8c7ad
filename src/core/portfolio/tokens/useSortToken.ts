import {useAtomValue} from 'jotai'
import {balancesAtom} from '@/core/database/balance/balanceCache'
import type {ChainBalance} from '@/core/foundation/api/records/balances'
import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {largestFirst, partition} from '@/core/foundation/lists'

interface SortedToken {
  chain: ChainServerId
  amount: number
  price: number
  credit_score?: number
  _isExcludeBalance?: boolean
  /** The same mark, as the items of a token selector carry it. */
  isExcludeBalance?: boolean
}

/** Tokens in display order. Those that the account does not hold follow the order of its richest chains. */
export function useSortToken<Token extends SortedToken>(
  tokens: readonly Token[],
  account?: {address: string} | null,
): Token[] {
  const balances = useAtomValue(balancesAtom)
  return sortTokens(tokens, balances[account?.address.toLowerCase() ?? '']?.balance?.chain_list ?? [])
}

/** First what has a value and counts, then what has one and is excluded, then what is held, then the rest. */
export function sortTokens<Token extends SortedToken>(
  tokens: readonly Token[],
  chains: readonly ChainBalance[],
): Token[] {
  const [valued, others] = partition(tokens, token => usdValueOf(token) > 0)
  const [excluded, counted] = partition(
    largestFirst(valued, usdValueOf),
    token => token._isExcludeBalance ?? token.isExcludeBalance,
  )
  const [held, empty] = partition(others, token => token.amount > 0)
  return [...counted, ...largestFirst(excluded, token => token.credit_score ?? 0), ...held, ...byChain(empty, chains)]
}

function usdValueOf({amount, price}: SortedToken): number {
  return amount * price
}

/** Chains without a balance record come last. */
function byChain<Token extends SortedToken>(tokens: Token[], chains: readonly ChainBalance[]): Token[] {
  const ranks = new Map([...chains].sort(richestOrNewestFirst).map(({id}, rank) => [id, rank]))
  const rankOf = ({chain}: Token) => ranks.get(chain) ?? chains.length
  return tokens.sort((a, b) => rankOf(a) - rankOf(b))
}

function richestOrNewestFirst(a: ChainBalance, b: ChainBalance): number {
  if (a.usd_value <= 0 && b.usd_value <= 0) return (b.born_at ?? 0) - (a.born_at ?? 0)
  return b.usd_value - a.usd_value
}
