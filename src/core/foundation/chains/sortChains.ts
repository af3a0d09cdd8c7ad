/*
 * Orders and searches chains for the chain selector. `varyAndSortChainItems` first puts a copy of
 * one net's list in a basic order, then splits it by pinned, supported and balance, and sorts
 * parts of it by value. Sorting is stable, so chains of equal value keep the basic order.
 */
import type {Chain, ChainEnum, ChainServerId} from './Chain'
import {getChainList} from './chainRegistry'

/** Balances by server id. Only their value matters here. */
export type ChainBalances = Record<ChainServerId, {usd_value?: number} | undefined>

interface SortOptions {
  cachedChainBalances: ChainBalances
  /** Chains that can be chosen: they come first. */
  supportChains?: readonly ChainEnum[] | undefined
}

/** Sorts the list itself, richest first. */
export function sortChainItems<T extends Chain>(list: T[], {cachedChainBalances, supportChains}: SortOptions): T[] {
  const value = (chain: Chain) => cachedChainBalances[chain.serverId]?.usd_value ?? 0
  const support = (chain: Chain) => (supportChains?.includes(chain.enum) ? 1 : 0)
  // Value decides only between chains of equal support. Without `supportChains` all score 0 there,
  // and a missing balance counts as 0.
  return list.sort((a, b) => support(b) - support(a) || value(b) - value(a))
}

interface SearchParams {
  list: readonly Chain[]
  pinned: readonly ChainEnum[]
  searchKeyword: string
}

export function searchChains({list, pinned, searchKeyword}: SearchParams): Chain[] {
  const keyword = searchKeyword.trim().toLowerCase()
  // A blank search leaves the pinned chains out.
  if (!keyword) return list.filter(chain => !pinned.includes(chain.enum))
  const found = list.filter(({name, enum: chainEnum, nativeTokenSymbol}) =>
    [name, chainEnum, nativeTokenSymbol].some(text => text?.toLowerCase().includes(keyword)),
  )
  return [...found.filter(chain => pinned.includes(chain.enum)), ...found.filter(chain => !pinned.includes(chain.enum))]
}

interface VaryParams {
  supportChains?: readonly ChainEnum[]
  searchKeyword?: string
  pinned: readonly ChainEnum[]
  matteredChainBalances: ChainBalances
  netTabKey?: 'mainnet' | 'testnet'
  mainnetList?: readonly Chain[]
  testnetList?: readonly Chain[]
}

/** The chain selector's lists: what a search finds, chains that matter to the person, and the rest. */
export function varyAndSortChainItems({
  supportChains,
  searchKeyword = '',
  pinned,
  matteredChainBalances,
  netTabKey,
  mainnetList = getChainList('mainnet'),
  testnetList = getChainList('testnet'),
}: VaryParams) {
  // The copy matters: `sort` works in place, and the default list is the registry's own.
  const ordered = [...(netTabKey === 'testnet' ? testnetList : mainnetList)].sort(
    (a, b) => (a.severity ?? 0) - (b.severity ?? 0) || a.name.localeCompare(b.name),
  )
  const sort = (list: Chain[]) => sortChainItems(list, {cachedChainBalances: matteredChainBalances, supportChains})
  const split = (list: Chain[]) => {
    // A missing or empty `supportChains` disables nothing.
    const isDisabled = (chain: Chain) => Boolean(supportChains?.length) && !supportChains?.includes(chain.enum)
    // An entry is enough, even one worth 0.
    const hasBalance = (chain: Chain) => Boolean(matteredChainBalances[chain.serverId])
    const enabled = list.filter(chain => !isDisabled(chain))
    // Unsupported chains are set apart first, whether they have a balance or not.
    return {
      disabled: sort(list.filter(isDisabled)),
      withBalance: sort(enabled.filter(hasBalance)),
      withoutBalance: enabled.filter(chain => !hasBalance(chain)),
    }
  }
  const pinnedChains = split(ordered.filter(chain => pinned.includes(chain.enum)))
  const others = split(ordered.filter(chain => !pinned.includes(chain.enum)))

  // The search covers the whole ordered list, unsupported chains included. Pinned chains stay in
  // `matteredList` even when unsupported, but at its end.
  return {
    allSearched: searchChains({list: ordered, pinned, searchKeyword}),
    matteredList: [
      ...pinnedChains.withBalance,
      ...pinnedChains.withoutBalance,
      ...others.withBalance,
      ...pinnedChains.disabled,
    ],
    unmatteredList: [...others.withoutBalance, ...others.disabled],
  }
}
