import type {KeyringAccount} from '@/core/accounts/Account'
import type {Chain} from '@/core/foundation/chains/Chain'
import type {TxParams} from '@/core/gas/normalizeTxParams'
import type {RequestContext} from '@/core/history/sent/txRecords'

/** A request to send a transaction. None of it changes while the person decides. */
export interface TxUnderApproval {
  approvalId: string
  /** Names the record of this review, which goes into the history with the transaction. */
  signingTxId: string | undefined
  request: TxParams
  chain: Chain
  account: KeyringAccount
  origin: string
  $ctx: RequestContext | undefined
}
