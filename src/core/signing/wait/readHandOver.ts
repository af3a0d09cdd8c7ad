import {transactionHistoryService} from '@/core/container'
import {findChain} from '@/core/foundation/chains/findChain'
import {isRecord} from '@/core/foundation/isRecord'
import type {ApprovalTask} from '@/core/provider/approval/ApprovalTask'
import type {FailedTx} from './explainFailure'

const ETHEREUM_ID = 1

/** An owner's signature for a Safe's transaction is of typed data, yet what it is about is the transaction. */
export function isOfMessage({data}: ApprovalTask): boolean {
  return data.approvalType !== 'SignTx'
}

/** What a sign screen has handed to the approval of its waiting screen. */
export function readHandOver(approval: ApprovalTask) {
  const {signingTxId, data} = approval
  const {params = {}, account, approvalType} = data
  const {nonce, from, extra, $ctx, missingConfirmations} = params
  const chainId = Number(params.chainId) || ETHEREUM_ID
  const keepsNonce = params.keepsNonce === true
  const isTx = approvalType === 'SignTx' && typeof nonce === 'string' && typeof from === 'string'
  const tx: FailedTx | undefined = isTx ? {from, chainId, nonce, account, keepsNonce} : undefined
  return {
    account,
    isMessage: isOfMessage(approval),
    /** Absent when a message is signed, and for a Safe. */
    tx,
    chain: findChain({id: chainId}),
    explain: signingTxId ? transactionHistoryService.getSigningTx(signingTxId)?.explain : undefined,
    /** Of a Safe's transaction or message. */
    missingConfirmations: typeof missingConfirmations === 'number' ? missingConfirmations : undefined,
    signTextMethod: isRecord(extra) ? extra.signTextMethod : undefined,
    $ctx,
  }
}

export type HandOver = ReturnType<typeof readHandOver>
