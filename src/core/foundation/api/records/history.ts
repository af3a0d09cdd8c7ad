import type {TokenItem} from '../TokenItem'

export interface HistoryTransfer {
  token_id: string
  /** Whole tokens. */
  amount: number
  price?: number
}

/** One transaction of one address. */
export interface TxHistoryItem {
  /** Hash of the transaction. */
  id: string
  chain: string
  /** Seconds since the epoch. */
  time_at: number
  cate_id: string | null
  tx: {
    name: string
    /** 1 for success. */
    status: number
    from_addr: string
    to_addr: string
    usd_gas_fee?: number
    eth_gas_fee?: number
  } | null
  sends: (HistoryTransfer & {to_addr: string})[]
  receives: (HistoryTransfer & {from_addr: string})[]
  token_approve: {token_id: string; value?: number; spender: string; price?: number} | null
  project_id: string | null
  is_scam: boolean
  other_addr: string
}

export interface HistoryProject {
  id: string
  chain: string
  name: string
  logo_url: string
  site_url?: string
}

interface HistoryDicts {
  history_list: TxHistoryItem[]
  project_dict: Record<string, HistoryProject>
  cate_dict: Record<string, {id: string; name: string}>
}

export interface TxHistoryPage extends HistoryDicts {
  token_dict: Record<string, TokenItem>
}

export interface AllTxHistory extends HistoryDicts {
  /** Keyed by the chain's server id, "_token:" and the token's id. */
  token_uuid_dict: Record<string, TokenItem>
}

export type TxHistoryQuery = {
  id: string
  chain_id?: string
  token_id?: string
  /** Seconds since the epoch; only older transactions are given. */
  start_time?: number
  page_count?: number
}
