import type {ActionRequireData} from '@/core/actions/ActionRequireData'
import type {ParsedActionData} from '@/core/actions/ParsedActionData'
import type {DappRecord} from '@/core/dapps/DappRecord'
import type {ApiTx, PreExecResult} from '@/core/foundation/api/records/transactions'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import type {ChainId} from '@/core/foundation/chains/Chain'
import type {PaymentKind} from '@/core/provider/push/paymentKinds'
import type {KeptRoute} from '@/core/provider/push/pushSigned'

/** Parameters of a transaction: as requested, or as signed, then with the parts of its signature. */
export interface RawTx extends ApiTx {
  /** Some requests name the gas limit so. */
  gasLimit?: string
  r?: string
  s?: string
  v?: string
}

/** Wei for a unit of gas, in one of the two ways to offer it. */
export type GasPrices = Pick<ApiTx, 'gasPrice' | 'maxFeePerGas'>

/** The simulation that the person reviewed. */
export interface ReviewedPreExec extends Partial<PreExecResult> {
  approvalId?: string
  /** The checks of gas and nonce found nothing. */
  calcSuccess?: boolean
}

/** The action that the person reviewed. */
export interface ReviewedAction {
  actionData: ParsedActionData
  requiredData?: ActionRequireData | null
}

/** Context of a request that the app itself made. */
export interface RequestContext {
  ga?: {category?: PaymentKind; source?: string; trigger?: string; [tag: string]: unknown}
  [key: string]: unknown
}

/** A transaction under review. It lives in memory only. */
export interface SigningTxRecord {
  id: string
  rawTx: RawTx
  explain?: ReviewedPreExec
  action?: ReviewedAction
  /** Signing and pushing has begun. */
  isSubmitted?: boolean
}

/** One transaction that this wallet pushed. */
export interface TxHistoryRecord {
  /** The sender, in the letter case of the transaction. */
  address: string
  nonce: number
  chainId: ChainId
  rawTx: RawTx
  /** Milliseconds since the epoch. */
  createdAt: number
  hash?: string
  /** Id of the request to push it, while the remote API holds the transaction back. */
  reqId?: string
  pushType?: string
  /** For as long as the wallet may have to send it again. */
  route?: KeptRoute | undefined
  /** When it was last noted that a node has it, in milliseconds since the epoch. */
  takenAt?: number
  explain?: ReviewedPreExec
  action?: ReviewedAction
  site?: DappRecord
  isPending: boolean
  $ctx?: RequestContext
  keyringType?: string

  isCompleted?: boolean
  isFailed?: boolean
  gasUsed?: number
  gasTokenSymbol?: string
  gasUSDValue?: number
  gasTokenCount?: number
  /** Milliseconds since the epoch. */
  completedAt?: number
  /** The remote history lists it too. */
  isSynced?: boolean
  isSubmitFailed?: boolean
  isWithdrawed?: boolean
}

/** Names one nonce of one sender. */
export interface TxGroupKey {
  address: string
  chainId: ChainId
  nonce: number
}

interface RecentTx {
  address: string
  hash: string
  /** Milliseconds since the epoch. */
  createdAt: number
  completedAt?: number
}

export interface RecentSendTx extends RecentTx {
  token: TokenItem
  amount: number
  to: string
  from: string
  chainId: ChainId
  status: 'pending' | 'success' | 'failed'
}

export interface RecentSwapTx extends RecentTx {
  chainId: ChainId
  fromToken: TokenItem
  toToken: TokenItem
  /** A fraction: 0.01 is 1 %. */
  slippage: number
  fromAmount: number
  toAmount: number
  dexId: string
  status: 'pending' | 'success' | 'failed'
  isFromCopyTrading?: boolean
  copyTradingExtra?: {type: 'Buy' | 'Sell'}
}

export interface RecentBridgeTx extends RecentTx {
  fromChainId: ChainId
  toChainId: ChainId
  fromToken: TokenItem
  toToken: TokenItem
  slippage: number
  fromAmount: number
  toAmount: number
  dexId: string
  /** "fromSuccess": mined on the source chain, not yet received. */
  status: 'pending' | 'fromSuccess' | 'allSuccess' | 'failed'
}

export interface RecentTxByKind {
  send: RecentSendTx
  swap: RecentSwapTx
  bridge: RecentBridgeTx
}
