import type {ChainBalance} from '@/core/foundation/api/records/balances'
import {type DisplayChain, formatChain} from '@/core/foundation/chains/formatChain'

/** By the chain's server id. */
export type MatteredChains = Record<string, DisplayChain>

const MIN_USD_VALUE = 1
const MIN_SHARE = 0.01

/** Chains that hold a noticeable part of the balance. */
export function matteredChains(balances: readonly ChainBalance[]): MatteredChains {
  const total = balances.reduce((sum, balance) => sum + usdValueOf(balance), 0)
  const mattered = balances.filter(balance => {
    const value = usdValueOf(balance)
    return value > MIN_USD_VALUE && value / total > MIN_SHARE
  })
  return Object.fromEntries(mattered.map(balance => [balance.id, formatChain(balance)]))
}

/** What several addresses hold together on each chain. */
export function mergeChainBalances(lists: readonly ChainBalance[][]): ChainBalance[] {
  const merged = new Map<string, ChainBalance>()
  for (const balance of lists.flat()) {
    const known = merged.get(balance.id) ?? {...balance, usd_value: 0}
    merged.set(balance.id, {...known, usd_value: known.usd_value + usdValueOf(balance)})
  }
  return [...merged.values()]
}

/** The remote API may leave a value out: it counts as nothing. */
const usdValueOf = ({usd_value}: ChainBalance) => Number(usd_value) || 0
