import {EventEmitter} from 'eventemitter3'
import {notificationService} from '@/core/container'

export const SignEvent = {SIGN_WAITING_AMOUNTED: 'SIGN_WAITING_AMOUNTED'} as const

/** Lets a signature wait until the screen that shows its progress is there. */
export const signEvent = new EventEmitter()

/** Gives the approval whose screen it is. Listens from the moment of the call; an earlier signal does not count. */
export function waitSignComponentAmounted(): Promise<string | undefined> {
  return new Promise(resolve => signEvent.once(SignEvent.SIGN_WAITING_AMOUNTED, resolve))
}

/** Waiting screens call it when they have mounted, and after each retry. Without an id they show the current approval. */
export function emitSignComponentAmounted(approvalId = notificationService.currentApproval?.id) {
  signEvent.emit(SignEvent.SIGN_WAITING_AMOUNTED, approvalId)
}

/** Nothing when the person refused before the screen came: what it shows then belongs to another request. */
export async function waitSignScreen(): Promise<{approvalId: string | undefined} | undefined> {
  let isRefused = false
  const refuse = () => {
    isRefused = true
  }
  notificationService.once('cancel', refuse)
  const approvalId = await waitSignComponentAmounted()
  notificationService.off('cancel', refuse)
  return isRefused ? undefined : {approvalId}
}
