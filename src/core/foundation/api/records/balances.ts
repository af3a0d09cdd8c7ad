/** What an address holds on one chain. */
export interface ChainBalance {
  /** Server id of the chain. */
  id: string
  /** Number of the chain. */
  community_id: number
  name: string
  logo_url: string
  usd_value: number
  born_at?: number | null
}

export interface TotalBalance {
  total_usd_value: number
  chain_list: ChainBalance[]
}

/** A total as the wallet saves it, app chains included. */
export interface AddressBalanceRecord extends TotalBalance {
  /** The part of the total that lies on EVM chains. */
  evm_usd_value?: number
}

export interface TotalBalanceRequest {
  address: string
  isCore?: boolean
  included_token_uuids?: readonly string[]
  excluded_token_uuids?: readonly string[]
  excluded_protocol_ids?: readonly string[]
  excluded_chain_ids?: readonly string[]
}

export interface CurvePoint {
  /** Seconds since the epoch. */
  timestamp: number
  usd_value: number
}
