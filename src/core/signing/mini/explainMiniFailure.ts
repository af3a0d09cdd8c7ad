import {messageOf, toError} from '@/core/foundation/errors'
import {findDeviceKind} from '@/core/hardware/deviceKinds'
import {FailedCode} from '../send/FailedCode'
import type {ReviewedPush} from '../send/pushReviewed'
import {explainFailure, type Failure} from '../wait/explainFailure'

export type MiniApprovalTaskError = Failure & {
  status: 'FAILED' | 'REJECTED'
  /** As the node or the device put it. */
  message: string
}

/** What the failure sheet says, and what its Retry would change. */
export async function explainMiniFailure(error: unknown, {tx, account}: ReviewedPush): Promise<MiniApprovalTaskError> {
  const {name} = toError(error)
  const message = messageOf(error) || name
  const status = name === FailedCode.UserRejected ? 'REJECTED' : 'FAILED'
  const hint = findDeviceKind(account.type)?.hintFor?.(message)
  if (hint) return {status, message, description: hint, retryUpdateType: 'origin'}
  return {...(await explainFailure(message, {...tx, account})), status, message}
}
