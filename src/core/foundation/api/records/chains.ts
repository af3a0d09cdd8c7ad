/** An EVM network of the public list, whether the wallet has it built in or not. */
export interface ListedChain {
  chain_id: number
  name: string
  native_currency: {symbol: string; name?: string; decimals?: number}
  rpc: string
  explorer: string
}

export interface ListedChainPage {
  chain_list: ListedChain[]
  page: {start: number; limit: number; total: number}
}

export interface DefaultRPC {
  /** Server id of the chain. */
  chainId: string
  rpcUrl: string[]
  txPushToRPC: boolean
}

export interface OfflineChain {
  /** Server id of the chain. */
  id: string
  /** Seconds since the epoch. */
  offline_at: number
}

/** A chain that an address has used, or that a dapp needs. */
export interface ChainRef {
  /** Server id of the chain. */
  id: string
}
