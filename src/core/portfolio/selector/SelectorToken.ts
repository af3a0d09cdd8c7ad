import type {Account} from '@/core/accounts/Account'
import type {TokenItemWithEntity} from '@/core/foundation/api/records/tokens'

/** The place in a form for which a token is chosen. */
export type TokenSelectorType = 'send' | 'swapFrom' | 'swapTo' | 'bridgeFrom' | 'bridgeTo'

/** A token as a selector lists it and hands it to its form. Its amount may be old: a form reads the balance itself. */
export interface SelectorToken extends TokenItemWithEntity {
  /** The account that holds it, in a list of the person's own tokens. */
  ownerAccount?: Account
  isPined?: boolean
  isFold?: boolean
  isManualFold?: boolean
  isExcludeBalance?: boolean
  /** How much of it is traded, in a list of a bridge's destinations. */
  trade_volume_level?: string
}

/** Two accounts that hold the same token give two keys. */
export function makeKeyForTokenItemMaybeWithOwner({ownerAccount, id, optimized_symbol, chain}: SelectorToken): string {
  const key = `${id}-${optimized_symbol}-${chain}`
  return ownerAccount ? `${ownerAccount.type}-${ownerAccount.address}-${key}` : key
}
