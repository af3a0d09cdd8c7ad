import type {CopyTradingTokenItem} from '@/core/foundation/api/records/copyTrading'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {Translate} from '@/i18n'

/** A token of the feed. One that comes from the person's own holdings lacks the market's figures. */
export type TradingToken = TokenItem & Partial<CopyTradingTokenItem>

export type TabType = 'tokenInfo' | 'smartWallets' | 'sameNameTokens'

export const tokenKey = ({chain, id}: Pick<TokenItem, 'chain' | 'id'>) => `${chain}_${id}`

/** Of the last day, as a fraction. The remote API has two names for it, and gives neither when it does not know. */
export function changeOf({price_change, price_24h_change}: TradingToken): number | undefined {
  const isUnknown = price_change === undefined && price_24h_change === undefined
  return Number(price_change) || Number(price_24h_change) || (isUnknown ? undefined : 0)
}

/** Seconds since the epoch, or 0 if it is not known. */
export const creationTimeOf = (token: TradingToken) => token.token_create_at || token.time_at || 0

/** Whole hours on the first day, then whole days. */
export function ageText(createdAt: number, now: number, t: Translate): string {
  const hours = Math.max(0, Math.floor((now - createdAt) / 3600))
  if (hours < 24) return t('global.time.short.h', {t: hours})
  return t('global.time.short.d', {t: Math.floor(hours / 24)})
}
