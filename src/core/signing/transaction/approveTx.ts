import {notificationService, transactionHistoryService} from '@/core/container'
import type {GasNonceCheckIssue} from '@/core/gas/checkGasAndNonce'
import {withUnusedNonce} from '@/core/gas/draft/draftChanges'
import {rememberGasChoice} from '@/core/gas/draft/prepareTx'
import {finalTx, type TxDraft, updatesNonce} from '@/core/gas/draft/TxDraft'
import type {PushType, SignTxApprovalResult} from '@/core/provider/transaction/SignTxApprovalResult'
import {validateGasPriceRange} from '@/core/provider/transaction/transactionFees'
import {handOverRecord} from '../wait/handOverRecord'
import type {TxExplanation} from './explainTx'
import type {TxUnderApproval} from './TxUnderApproval'
import {reportSendUsage, reportSubmit} from './txReports'

/** A transaction as the person sees it. */
export interface ReviewedTx {
  draft: TxDraft
  checkErrors: readonly GasNonceCheckIssue[]
  /** Absent on a custom network. */
  explanation?: TxExplanation
}

/** How it is sent, and who pays for its gas. A custom network leaves no choice. */
export interface Delivery extends Pick<SignTxApprovalResult, 'isGasLess' | 'isGasAccount' | 'sig'> {
  pushType?: PushType
}

/** The person has confirmed. Gives the answer to the approval, or fails when the fee is out of all reason. */
export function approveTx(tx: TxUnderApproval, shown: ReviewedTx, delivery: Delivery = {}): SignTxApprovalResult {
  const review = {...shown, draft: withUnusedNonce(shown.draft)}
  const {draft, explanation} = review
  const transaction = finalTx(draft)
  validateGasPriceRange(transaction)
  rememberGasChoice(draft)
  recordReview(tx, review)
  if (explanation) void reportSendUsage(tx, explanation.actions[0].requireData)

  const {signingTxId, request, account, $ctx} = tx
  const {pushType, ...payer} = delivery
  const {isSend, reqId} = request
  const keepsNonce = !updatesNonce(draft)
  const traceId = explanation?.preExec.trace_id
  const result = {...transaction, isSend, keepsNonce, reqId, signingTxId, pushType, traceId}
  const handOver = handOverRecord(account)
  if (handOver) return {...result, ...handOver, ...payer, $ctx}
  reportSubmit(tx, explainOf(tx, review))
  return result
}

/** Keeps what the person saw, for the waiting screen and the history. Once answered, the record is the push's. */
export function recordReview(tx: TxUnderApproval, review: ReviewedTx) {
  if (!tx.signingTxId || notificationService.currentApproval?.id !== tx.approvalId) return
  const first = review.explanation?.actions[0]
  transactionHistoryService.updateSigningTx(tx.signingTxId, {
    rawTx: {nonce: review.draft.nonce},
    // There is nothing to keep on a custom network, and yet the transaction was reviewed.
    explain: explainOf(tx, review) ?? {},
    action: first && {actionData: first.actionData, requiredData: first.requireData},
  })
}

export function explainOf({approvalId}: TxUnderApproval, {explanation, checkErrors}: ReviewedTx) {
  return explanation && {...explanation.preExec, approvalId, calcSuccess: checkErrors.length === 0}
}
