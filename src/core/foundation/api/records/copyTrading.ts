/*
 * Types a token with its trading figures, an address's recent buying, and the paging cursor.
 */
import type {TokenItem} from '../TokenItem'

export interface CopyTradingTokenItem extends TokenItem {
  /** Seconds since the epoch. */
  token_create_at: number
  fdv: number
  liquidity: number
  price_change: number
  price_curve_24h?: {time_at: number; price: number}[]
  buy_address_count: number
  buy_usd_value: number
  pnl_usd_value: number
}

/**
 * Carries no entries: a paged reply has to add its own list.
 */
export interface CursorPage {
  pagination: {has_next: boolean; next_cursor: string}
}

export interface RecentBuyItem {
  user_addr: string
  /** Seconds since the epoch. */
  last_buy_at: number
  buy_usd_value: number
  pnl_usd_value: number
}
