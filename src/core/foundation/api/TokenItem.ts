import type {ChainServerId} from '../chains/Chain'

/**
 * A holding of one token, as the remote API gives it, the cache keeps it and screens read it.
 * Records made inside the app may lack fields; a missing amount or price counts as 0.
 */
export interface TokenItem {
  /** Address of the token's contract; for a chain's own coin the chain's `nativeTokenAddress`. */
  id: string
  chain: ChainServerId
  symbol: string
  display_symbol: string | null
  optimized_symbol: string
  name: string
  decimals: number
  logo_url: string
  /** US dollars for one whole token. */
  price: number
  /** As a fraction: 0.05 is 5 % up. */
  price_24h_change?: number
  /** Whole tokens; negative for a debt. */
  amount: number
  /** In the token's smallest unit. */
  raw_amount?: number | string
  raw_amount_hex_str?: string
  usd_value?: number
  /** Seconds since the epoch. */
  time_at: number
  is_core: boolean
  is_verified: boolean
  is_wallet: boolean
  is_scam?: boolean
  is_suspicious?: boolean
  is_infinity?: boolean
  credit_score?: number
  low_credit_score?: boolean
  value_24h_change?: number
  /** Exchanges that list the token. */
  cex_ids?: string[]
  content_type?: string
  content?: string
  inner_id?: string
}
