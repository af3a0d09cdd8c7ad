import type {ApiTx} from '@/core/foundation/api/records/transactions'
import type {ApprovalResult} from '../flow/ApprovalResult'

/** How a transaction is broadcast: "mev" keeps it from the public pool, "low_gas" waits for a lower price. */
export type PushType = 'default' | 'mev' | 'low_gas'

/** The transaction as the person approved it, and how it is to be signed and sent. */
export interface SignTxApprovalResult extends ApprovalResult, ApiTx {
  nonce: string
  gas: string
  /** Names the `SigningTxRecord` that the person reviewed. */
  signingTxId?: string
  pushType?: PushType
  lowGasDeadline?: number
  reqId?: string
  traceId?: string
  isSend?: boolean
  /**
   * It speeds up or cancels another transaction, or the person typed its nonce to replace one. With another nonce it
   * would be mined beside that one.
   */
  keepsNonce?: boolean
  /** The remote API sponsors the gas. */
  isGasLess?: boolean
  /** The person's prepaid gas account pays. */
  isGasAccount?: boolean
  /** Signature of the gas account's login. */
  sig?: string
  logId?: string
}
