/*
 * Searches tokens by keyword, ignoring case, and sorts the hits by a score for exactness and core
 * status, with suspicion, place of the hit and value breaking ties.
 */
import type {TokenItem} from '@/core/foundation/api/TokenItem'

/** The tokens whose address or symbol holds the keyword, the likeliest first. */
export function rankTokens<Token extends TokenItem>(tokens: readonly Token[], keyword: string): Token[] {
  const word = keyword.toLowerCase()
  return tokens
    .map(token => ({token, ...matchOf(token, word)}))
    .filter(({inId, inSymbol}) => inId || inSymbol)
    .sort(
      (a, b) =>
        b.score - a.score ||
        trueFirst(!a.token.is_suspicious, !b.token.is_suspicious) ||
        trueFirst(a.inId, b.inId) ||
        trueFirst(a.inSymbol, b.inSymbol) ||
        usdValueOf(b.token) - usdValueOf(a.token),
    )
    .map(({token}) => token)
}

export function usdValueOf({usd_value, price, amount}: TokenItem): number {
  // A usd_value of 0 falls through to price times amount. The final 0 replaces NaN, which would
  // upset the sort.
  return usd_value || price * amount || 0
}

function matchOf(token: TokenItem, word: string) {
  const id = token.id.toLowerCase()
  const symbol = (token.symbol || '').toLowerCase()
  const score = getScore(id === word || symbol === word, token.is_core)
  return {score, inId: id.includes(word), inSymbol: symbol.includes(word)}
}

/**
 * Exactness outweighs core status: an exact hit that is not core scores 3, a partial core hit 2.
 */
function getScore(isExact: boolean, isCore: boolean): number {
  if (isExact) return isCore ? 4 : 3
  return isCore ? 2 : 1
}

const trueFirst = (a: boolean, b: boolean) => Number(b) - Number(a)
