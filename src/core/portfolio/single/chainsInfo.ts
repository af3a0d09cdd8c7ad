import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {groupBy, largestFirst} from '@/core/foundation/lists'
import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import {isAppChain} from '../defi/appChains'
import type {ProjectFields} from '../defi/DisplayedProject'
import {sumOf} from '../sumOf'

export interface ChainAssets {
  chain: ChainServerId
  /** US dollars that count in the balance. */
  total: number
  /** Of the address's whole value, from 0 to 100. */
  percentage: number
}

/** Every chain on which an address holds anything, the richest first. An app chain is no chain here. */
export function chainsInfoOf(
  tokens: readonly TaggedToken[],
  projects: readonly ProjectFields[],
  nfts: readonly {chain: ChainServerId}[],
): {chainAssets: ChainAssets[]; chainLength: number} {
  const holdings = [
    ...tokens.map(({chain, _usdValue, _isExcludeBalance}) => ({chain, value: _isExcludeBalance ? 0 : _usdValue})),
    ...projects.flatMap(({chain, netWorth, _isExcludeBalance}) =>
      chain && !isAppChain(chain) ? [{chain, value: _isExcludeBalance ? 0 : netWorth}] : [],
    ),
    ...nfts.map(({chain}) => ({chain, value: 0})),
  ]
  const sum = sumOf(holdings, ({value}) => value)
  const entries = [...groupBy(holdings, ({chain}) => chain)].map(([chain, ofChain]) => {
    const total = sumOf(ofChain, ({value}) => value)
    return {chain, total: total.toNumber(), percentage: sum.gt(0) ? total.times(100).div(sum).toNumber() : 0}
  })
  return {chainAssets: largestFirst(entries, ({total}) => total), chainLength: entries.length}
}
