import type {TokenItem} from '../TokenItem'
import type {ContractCall, RemoteAction} from './actions'
import type {NFTItem} from './nfts'

/** A transaction as the remote API takes it: quantities are hexadecimal texts. */
export interface ApiTx {
  chainId: number | string
  from: string
  to?: string
  value?: string
  data?: string
  gas?: string
  gasPrice?: string
  maxFeePerGas?: string
  maxPriorityFeePerGas?: string
  nonce?: string
}

interface SignedApiTx extends ApiTx {
  r: string
  s: string
  v: string
}

export interface ApiError {
  code: number
  msg: string
}

export interface BalanceChange {
  success: boolean
  error?: ApiError | null
  usd_value_change: number
  send_token_list: TokenItem[]
  receive_token_list: TokenItem[]
  send_nft_list: NFTItem[]
  receive_nft_list: NFTItem[]
}

/** What a transaction would do if it were mined now. */
export interface PreExecResult {
  pre_exec_version?: string
  trace_id: string
  pre_exec: {success: boolean; error?: ApiError | null}
  balance_change: BalanceChange
  support_balance_change: boolean
  native_token: TokenItem
  gas: {
    success?: boolean
    error?: ApiError | null
    gas_used: number
    gas_limit: number
    gas_ratio: number
    estimated_gas_used: number
    estimated_gas_cost_value: number
    estimated_gas_cost_usd_value: number
    estimated_seconds: number
  }
  recommend: {gas: string; nonce: string}
  /** The called function with its arguments, for people to read. */
  abi_str?: string
  type_call?: {action: string; contract: string; contract_protocol_logo_url: string; contract_protocol_name: string}
}

export interface ParsedTx {
  action: RemoteAction | null
  contract_call?: ContractCall | null
  log_id: string
}

export interface ParsedTypedData extends Partial<Pick<PreExecResult, 'pre_exec'>> {
  action: RemoteAction | null
  pre_exec_result?: {balance_change: BalanceChange; pre_exec_version?: string; gas: {gas_used: number}} | null
  contract_call_data?: ContractCall | null
}

export interface GasEstimate {
  gas_used: number
  safe_gas_used: number
}

export interface SubmitTxRequest {
  context: {tx: SignedApiTx; origin: string; log_id: string}
  backend_push_require: {gas_type: 'gas_account' | 'gasless' | null}
  mev_share_model: 'ferno' | 'user'
  /** Set when the wallet pushed the transaction itself and only reports it. */
  frontend_push_result?: {
    success: boolean
    has_pushed: boolean
    raw_tx?: string
    url: string
    return_tx_id?: string
    error_msg?: string
  }
  sig?: string
}

export interface SubmittedTx {
  tx_id: string
  /** Present when the push logged a gas account in. */
  access_token?: string
}

/** A transaction that the remote API pushes for the wallet. */
export interface TxRequest {
  id: string
  signed_tx: ApiTx
  nonce: number
  push_status: string | null
  is_finished: boolean
  is_withdraw: boolean
  tx_id: string
}

export interface GaslessCheck {
  is_gasless: boolean
  /** Why it is not. */
  desc?: string
  promotion?: {id: string; config: GaslessPromotion} | null
}

/** How a sponsor brands the free gas it offers. */
export interface GaslessPromotion {
  theme_color?: string
  dark_color?: string
  logo?: string
  before_click_text?: string
  button_text?: string
  after_click_text?: string
}

export interface GasLevel {
  level: string
  /** Wei for a unit of gas. */
  price: number
  front_tx_count: number
  estimated_seconds: number
  /** Networks that a person added have none. */
  base_fee?: number
  priority_price: number | null
}
