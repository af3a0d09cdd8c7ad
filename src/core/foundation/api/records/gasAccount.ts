/** A request that carries the login of the gas account; the client sends it in a header, never in the body. */
export type WithSig<Rest> = Rest & {sig: string}

export interface GasAccount {
  id: string
  /** Dollars. */
  balance: number
  has_iap_order?: boolean
  no_register?: boolean
}

export interface GasAccountCheck {
  balance_is_enough: boolean
  chain_not_support: boolean
  is_gas_account: boolean
  /** Dollars. */
  gas_account_cost: {estimate_tx_cost: number; gas_cost: number; total_cost: number}
}

interface GasAccountEntry {
  tx_id: string
  chain_id: string
  /** Seconds since the epoch. */
  create_at: number
}

export interface GasAccountHistory {
  history_list: (GasAccountEntry & {usd_value: number; history_type: string})[]
  /** Still under way. */
  recharge_list: (GasAccountEntry & {amount: number})[]
  withdraw_list: (GasAccountEntry & {amount: number})[]
  pagination: {total: number}
}

/** Tells the service which transfer carried a deposit. */
export interface DepositReport {
  account_id: string
  tx_id: string
  chain_id: string
  /** Dollars. */
  amount: number
  user_addr: string
  nonce: number
}

/** The figures are dollars. */
export interface WithdrawChain {
  chain_id: string
  withdraw_limit: number
  withdraw_fee: number
  /** What the service can pay out on this chain. */
  l1_balance: number
}

export interface WithdrawTarget {
  recharge_addr: string
  total_withdraw_limit: number
  recharge_chain_list: WithdrawChain[]
}
