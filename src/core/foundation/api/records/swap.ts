/*
 * Types what a swap exchanges with the remote API: the quote and its query, a slippage check, the
 * report of a submitted trade and the pages of past ones.
 */
import type {TokenItem} from '../TokenItem'
import type {ApiTx} from './transactions'

export type SwapQuoteQuery = {
  id: string
  chain_id: string
  dex_id: string
  pay_token_id: string
  /**
   * In the token's smallest unit, and a text because one token of 18 decimals is already 10^18,
   * beyond the 2^53 up to which a number is exact.
   */
  pay_token_raw_amount: string
  receive_token_id: string
  /** A fraction: 0.01 is 1 %. */
  slippage: number | string
  fee?: boolean
  no_pre_exec?: boolean
}

export interface SwapQuote {
  pay_token: TokenItem
  receive_token: TokenItem
  /**
   * Either form may come, so convert it before calculating: adding to a text would join digits.
   */
  receive_token_raw_amount: number | string
  dex_swap_to: string
  dex_swap_calldata: string
  dex_fee_desc?: string | null
  gas_used?: number
}

export interface SwapTrade {
  chain: string
  tx_id: string
  /** "Pending", "Finished" … */
  status: string
  /** Seconds since the epoch. */
  create_at: number
  finished_at: number
  pay_token: TokenItem
  receive_token: TokenItem
  actual?: {pay_token_amount?: number; receive_token_amount?: number} | null
}

export interface SwapTradePage {
  history_list: SwapTrade[]
  total_cnt: number
}

export interface PostedSwap {
  quote: {
    pay_token_id: string
    pay_token_amount: number
    receive_token_id: string
    receive_token_amount: number
    slippage: number
  }
  dex_id: string
  tx_id: string
  tx: ApiTx
}

export type SlippageQuery = {
  chain_id: string
  slippage: string
  from_token_id: string
  to_token_id: string
}

export interface SlippageCheck {
  is_valid: boolean
  suggest_slippage: number
}
