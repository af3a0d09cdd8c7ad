/** Revokes one approval of a batch, and tells how that ended. */

import type {BigNumber} from 'bignumber.js'
import type {KeyringAccount} from '@/core/accounts/Account'
import {isAccountSupportDirectSign} from '@/core/accounts/accountUtils'
import {gasAccountService} from '@/core/container'
import {isUnanswered} from '@/core/foundation/api/fetchBody'
import {messageOf} from '@/core/foundation/errors'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {isSimulateError} from '@/core/signing/mini/miniErrors'
import {sendMiniTransactions} from '@/core/signing/mini/miniRequest'
import {FailedCode, SendTransactionFailure, StillPendingError} from '@/core/signing/send/FailedCode'
import {sendTransaction} from '@/core/signing/send/sendTransaction'
import {waitUntilMined} from '@/core/signing/send/waitUntilMined'
import {buildTx, REVOKE_GA} from '../apiApprovals'
import type {ContractApprovalListItem} from '../approvals/ApprovalItem'
import {revokeTitle} from '../approvals/approvalTexts'
import {toRevokeItem} from '../selection/RevokeItem'

interface Cost {
  gasCostUsd: BigNumber
  /** Whole native tokens. */
  gasCostAmount: BigNumber
}

export type RowOutcome =
  | {status: 'success'; gasCost: Cost}
  | {status: 'fail'; failedCode: FailedCode; failedReason: string; gasCost?: Cost}
  /** It may still be mined, so it must not be sent again. */
  | {status: 'unconfirmed'; txHash: string; reason: string}
  /** Nothing was sent, because a request got no answer. Later it may. */
  | {status: 'postponed'; reason: string}

interface RowRequest {
  entry: ContractApprovalListItem
  account: KeyringAccount
  /** The cost that the person has agreed to, when this row was refused for it. */
  agreedGas: BigNumber | undefined
  /** The account is short of gas, and the gas account pays. */
  onUseGasAccount: () => void
}

/** Never rejects. */
export function revokeRow(request: RowRequest): Promise<RowOutcome> {
  return outcomeOf(async () => (await send(request)).gasCost)
}

/** What became of one that was unconfirmed, however late that is known. Never rejects. */
export function followRow(txHash: string): Promise<RowOutcome> {
  return outcomeOf(() => waitUntilMined(txHash))
}

async function outcomeOf(revoking: () => Promise<Cost>): Promise<RowOutcome> {
  try {
    return {status: 'success', gasCost: await revoking()}
  } catch (error) {
    const reason = messageOf(error)
    if (error instanceof MaybeSentError || error instanceof StillPendingError) {
      return {status: 'unconfirmed', txHash: error.hash, reason}
    }
    const cause = isSimulateError(error) ? error.cause : error
    if (isUnanswered(cause)) return {status: 'postponed', reason: cause.message}
    const known = error instanceof SendTransactionFailure ? error : undefined
    const failedCode = known?.name ?? FailedCode.SubmitTxFailed
    return {status: 'fail', failedCode, failedReason: reason, gasCost: known?.gasCost}
  }
}

/** The wallet's own keys sign without a screen, and wait for the block. Any other signer needs the person. */
async function send({entry, account, agreedGas, onUseGasAccount}: RowRequest) {
  const item = toRevokeItem(entry)
  const tx = await buildTx(item, account)
  if (isAccountSupportDirectSign(account.type)) {
    const gas = {agreedGas, autoUseGasAccount: true, gasAccount: gasAccountService.getGasAccountSig()}
    const {chainServerId} = item
    return sendTransaction({tx, chainServerId, account, ga: REVOKE_GA, shown: {}, onUseGasAccount, ...gas})
  }
  const title = revokeTitle(entry)
  const [result] = await sendMiniTransactions({txs: [tx], account, ga: REVOKE_GA, title, shown: {}})
  if (!result) throw new Error('The transaction was not sent')
  return result
}
