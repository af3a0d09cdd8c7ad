/** Revokes one approval of a batch, and tells how that ended. */

import type {BigNumber} from 'bignumber.js'
import type {KeyringAccount} from '@/core/accounts/Account'
import {gasAccountService} from '@/core/container'
import {messageOf} from '@/core/foundation/errors'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {sendMiniTransactions} from '@/core/signing/mini/miniRequest'
import {FailedCode, SendTransactionFailure, StillPendingError} from '@/core/signing/send/FailedCode'
import {sendTransaction} from '@/core/signing/send/sendTransaction'
import {buildTx, REVOKE_GA} from '../apiApprovals'
import type {RevokeItem} from '../selection/RevokeItem'

interface Cost {
  gasCostUsd: BigNumber
}

export type RowOutcome =
  | {status: 'success'; txHash: string; gasCost: Cost}
  | {status: 'fail'; failedCode: FailedCode; failedReason: string; gasCost?: Cost}
  /** It may still be mined, so it must not be sent again. */
  | {status: 'unconfirmed'; txHash: string; reason: string}

export interface RowRequest {
  item: RevokeItem
  account: KeyringAccount
  ignoreGasCheck: boolean
}

/** Never rejects. */
export async function revokeRow(request: RowRequest): Promise<RowOutcome> {
  try {
    return {status: 'success', ...(await send(request))}
  } catch (error) {
    const reason = messageOf(error)
    if (error instanceof MaybeSentError || error instanceof StillPendingError) {
      return {status: 'unconfirmed', txHash: error.hash, reason}
    }
    const known = error instanceof SendTransactionFailure ? error : undefined
    const failedCode = known?.name ?? FailedCode.SubmitTxFailed
    return {status: 'fail', failedCode, failedReason: reason, gasCost: known?.gasCost}
  }
}

/** The wallet's own keys sign without a screen, and wait for the block. Any other signer needs the person. */
async function send({item, account, ignoreGasCheck}: RowRequest) {
  const tx = await buildTx(item, account)
  if (account.type === KEYRING_TYPE.SimpleKeyring || account.type === KEYRING_TYPE.HdKeyring) {
    const gas = {ignoreGasCheck, autoUseGasAccount: true, gasAccount: gasAccountService.getGasAccountSig()}
    return sendTransaction({tx, chainServerId: item.chainServerId, account, ga: REVOKE_GA, ...gas})
  }
  const [result] = await sendMiniTransactions({txs: [tx], account})
  if (!result) throw new Error('The transaction was not sent')
  return result
}
