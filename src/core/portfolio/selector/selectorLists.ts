import type {ChainServerId} from '@/core/foundation/chains/Chain'
import {largestFirst, partition} from '@/core/foundation/lists'
import type {DisplayLists} from '@/core/preferences/preferenceStore'
import {makeTagger} from '../tokens/tagTokens'
import {sortTokens} from '../tokens/useSortToken'
import {rankTokens, usdValueOf} from './rankTokens'
import {makeKeyForTokenItemMaybeWithOwner, type SelectorToken} from './SelectorToken'

export interface SelectorLists {
  list: readonly SelectorToken[]
  /** The small tokens, which stand behind one row. */
  foldTokensList: readonly SelectorToken[]
}

interface TokenFilter {
  /** Empty for all chains. */
  chainServerId?: ChainServerId
  /** Ids that are left out on every chain. */
  excludeTokens?: readonly string[]
}

/** The tokens that pass the filter, each of them once. */
export function filterTokens<Token extends SelectorToken>(
  tokens: readonly Token[],
  {chainServerId, excludeTokens = []}: TokenFilter,
): Token[] {
  const kept = new Map<string, Token>()
  for (const token of tokens) {
    if ((chainServerId && token.chain !== chainServerId) || excludeTokens.includes(token.id)) continue
    const key = makeKeyForTokenItemMaybeWithOwner(token)
    if (!kept.has(key)) kept.set(key, token)
  }
  return [...kept.values()]
}

/** Copies that say what the person has pinned, folded and left out of the balance. */
export function markTokens(tokens: readonly SelectorToken[], settings: DisplayLists) {
  const tagsOf = makeTagger(settings)
  return tokens.map(token => {
    const tags = tagsOf({_tokenId: token.id, chain: token.chain, is_core: token.is_core})
    return {
      ...token,
      isPined: tags._isPined,
      isFold: tags._isFold,
      isManualFold: tags._isManualFold,
      isExcludeBalance: tags._isExcludeBalance,
    }
  })
}

/** Marked tokens of the person's own. A search finds the small ones too, and folds nothing. */
export function arrangeOwnTokens(tokens: readonly SelectorToken[], keyword: string): SelectorLists {
  if (keyword) return {list: rankTokens(tokens, keyword), foldTokensList: []}
  const [small, list] = partition(largestFirst(tokens, usdValueOf), isSmall)
  return {list, foldTokensList: sortTokens(small, [])}
}

const isSmall = ({isFold, is_core, isPined}: SelectorToken) => isFold || !(is_core || isPined)
