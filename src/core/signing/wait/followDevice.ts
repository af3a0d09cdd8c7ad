import {keyringService, notificationService} from '@/core/container'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import type {ApprovalTask} from '@/core/provider/approval/ApprovalTask'

/** Takes back what a hardware wallet of this keyring type is being asked. Tells whether there was a question. */
export function cancelSigning({type}: {type: string}): boolean {
  return keyringService.getKeyringByType(type)?.cancelSigning?.() ?? false
}

/**
 * Tells when the device has signed the approval's transaction, and frees the device when the approval is refused.
 * Gives the function that stops both.
 */
export function followDevice(
  {type}: {type: string},
  approval: Pick<ApprovalTask, 'id' | 'signingTxId'>,
  onSubmitting: () => void,
) {
  const hearSubmitting = ({signingTxId}: {signingTxId: string}) =>
    signingTxId === approval.signingTxId && onSubmitting()
  const hearRefusal = (id: string) => id === approval.id && cancelSigning({type})
  eventBus.on(EVENTS.TX_SUBMITTING, hearSubmitting)
  notificationService.on('cancel', hearRefusal)
  return () => {
    eventBus.off(EVENTS.TX_SUBMITTING, hearSubmitting)
    notificationService.off('cancel', hearRefusal)
  }
}
