import {messageOf, toError} from '@/core/foundation/errors'
import {findDeviceKind} from '@/core/hardware/deviceKinds'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {getRetryTxRecommendNonce} from '@/core/provider/transaction/txRetryState'
import {FailedCode} from '../send/FailedCode'
import type {ReviewedPush} from '../send/pushReviewed'
import {explainFailure, type Failure} from '../wait/explainFailure'

export interface MiniApprovalTaskError extends Failure {
  status: 'FAILED' | 'REJECTED'
  /** As the node or the device put it. */
  message: string
  /** The nonce that the description names. */
  retryNonce?: string
}

/** What the failure sheet says, and what its Retry would change. */
export async function explainMiniFailure(error: unknown, {tx, account}: ReviewedPush): Promise<MiniApprovalTaskError> {
  const {name} = toError(error)
  const message = messageOf(error) || name
  const status = name === FailedCode.UserRejected ? 'REJECTED' : 'FAILED'
  if (error instanceof MaybeSentError) {
    return {status, message, description: message, retryUpdateType: false, isUnknown: true}
  }
  const hint = findDeviceKind(account.type)?.hintFor?.(message)
  if (hint) return {status, message, description: hint, retryUpdateType: 'origin'}
  const failure = await explainFailure(message, {...tx, account})
  // The retry state serves every request of the app, so the nonce is taken out of it at once.
  return {...failure, status, message, retryNonce: getRetryTxRecommendNonce()}
}
