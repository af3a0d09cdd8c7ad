import {keyringService, notificationService} from '@/core/container'
import {rulesOf} from '../methods/methodTable'
import {originOf} from '../ProviderRequest'
import {makeAskOnce} from './askOnce'
import type {FlowStep} from './FlowContext'

const askOnce = makeAskOnce('Already processing unlock. Please wait.')

export const unlock: FlowStep = async ({request, mapMethod}, next) => {
  if (!rulesOf(mapMethod).isSafe && !keyringService.isUnlocked()) {
    await askOnce(originOf(request), () => {
      request.requestedApproval = true
      return notificationService.requestApproval({lock: true}, {height: 628})
    })
  }
  return next()
}
