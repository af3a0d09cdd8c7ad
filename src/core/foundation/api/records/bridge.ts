import type {TokenItem} from '../TokenItem'
import type {ApiTx} from './transactions'

export interface BridgeAggregator {
  id: string
  name: string
  logo_url: string
}

export type BridgeQuoteQuery = {
  aggregator_id: string
  user_addr: string
  from_chain_id: string
  from_token_id: string
  from_token_raw_amount: string
  to_chain_id: string
  to_token_id: string
  /** A fraction: "0.01" is 1 %. */
  slippage: string
}

/** A route that one aggregator offers through one bridge. */
export interface RemoteBridgeQuote {
  aggregator: BridgeAggregator
  bridge_id: string
  bridge: {id: string; name: string; logo_url: string}
  /** Whole tokens. */
  to_token_amount: number
  gas_fee: {usd_value: number}
  ferno_fee: {usd_value: number}
  /** Seconds. */
  duration: number
  approve_contract_id: string
}

export interface BridgeHistoryRecord {
  /** "pending", "completed", or another word for a transfer that ended without arriving. */
  status: string
  /** Seconds since the epoch. */
  create_at: number
  /** No two records have the same. */
  detail_url: string
  chain?: string
  from_tx?: {tx_id: string} | null
  from_token: TokenItem
  to_token: TokenItem
  actual?: {pay_token_amount?: number; receive_token_amount?: number} | null
}

export type BridgeTokensQuery = {
  from_chain_id: string
  from_token_id?: string
  to_chain_id: string
}

/** A submitted transfer, as the bridge history keeps it. */
export interface PostedBridge {
  aggregator_id: string
  bridge_id: string
  from_chain_id: string
  from_token_id: string
  from_token_amount: string
  to_chain_id: string
  to_token_id: string
  to_token_amount: number
  ferno_fee: number
  slippage: number
  tx_id: string
  tx: ApiTx
}
