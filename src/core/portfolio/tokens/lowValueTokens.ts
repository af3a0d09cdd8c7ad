import type {TaggedToken} from '@/core/foundation/tokens/convertTokens'
import type {SelectorToken} from '../selector/SelectorToken'

/** A folded token that nobody vouches for and that is worth nothing. `totalUsdValue` is that of several addresses. */
export function isScamHidenToken(token: TaggedToken & {totalUsdValue?: number}): boolean {
  return !token.is_core && Boolean(token._isFold) && !(token.totalUsdValue ?? token._realUsdValue)
}

/** The same for the items of a token selector. */
export function isScamTokenForSelect(item: Pick<SelectorToken, 'is_core' | 'isFold' | 'amount' | 'price'>): boolean {
  return !item.is_core && Boolean(item.isFold) && !(item.amount * item.price)
}
