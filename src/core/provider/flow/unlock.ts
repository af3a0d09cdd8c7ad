/*
 * Holds a request back while the wallet is locked, then hands on to the next step. Methods that
 * need nothing pass even then.
 */
import {keyringService, notificationService} from '@/core/container'
import {isInternalSession} from '@/core/dapps/activeDappState'
import {userRejectedError} from '@/core/foundation/ProviderError'
import {originOf} from '../ProviderRequest'
import {makeAskOnce} from './askOnce'
import type {FlowStep} from './FlowContext'

const askOnce = makeAskOnce('Already processing unlock. Please wait.')

export const unlock: FlowStep = async ({request, method}, next) => {
  if (method.needs !== 'nothing' && !keyringService.isUnlocked()) {
    // All screens of the app lie behind the lock, so whoever has asked is gone.
    if (isInternalSession(originOf(request))) throw userRejectedError()
    await askOnce(originOf(request), () => {
      // Set before asking, so that runRequestFlow calls unLock even when the approval fails.
      request.requestedApproval = true
      return notificationService.requestApproval({lock: true}, {height: 628})
    })
    // The asker may have left during the wait.
    if (request.session?.isGone?.()) throw userRejectedError()
  }
  return next()
}
