import type {TokenItem} from '../TokenItem'

export interface BuyProvider {
  id: string
  name: string
  logo_url: string
  image_url?: string
}

export type BuyQuoteQuery = {
  user_addr: string
  country_code: string
  usd_amount: number | string
  /** Chain server id and token id, joined by ":". */
  receive_token_uuid: string
  currency_code: string
}

export interface BuyQuote {
  service_provider: BuyProvider
  token_amount: number
}

export interface BuyPaymentMethod {
  logo_url: string
}

export interface BuyCurrency {
  /** Its code, such as "USD". */
  id: string
  name: string
  image_url: string
}

export interface BuyOrder {
  id: string
  user_addr: string
  status: 'pending' | 'success' | 'failed'
  /** Seconds since the epoch. */
  create_at: number
  service_provider: BuyProvider
  /** The provider's page for the order. */
  service_provider_url?: string | null
  payment_type?: string
  pay_usd_amount: number
  pay_currency_code: string
  receive_token: TokenItem
  receive_amount?: number
  receive_chain_id: string
  /** Empty until the tokens were delivered. */
  receive_tx_id: string
}

export interface BuyHistory {
  histories: BuyOrder[]
  pagination: {total: number}
}
