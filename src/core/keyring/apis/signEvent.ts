import {EventEmitter} from 'eventemitter3'
import {notificationService} from '@/core/container'

export const SignEvent = {SIGN_WAITING_AMOUNTED: 'SIGN_WAITING_AMOUNTED'} as const

/** Lets a signature wait until the screen that shows its progress is there. */
export const signEvent = new EventEmitter()

/** Waiting screens call it when they have mounted, and after each retry. Without an id they show the current approval. */
export function emitSignComponentAmounted(approvalId = notificationService.currentApproval?.id) {
  signEvent.emit(SignEvent.SIGN_WAITING_AMOUNTED, approvalId)
}
