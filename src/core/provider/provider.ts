import {keyringService} from '@/core/container'
import {runRequestFlow} from './flow/runRequestFlow'
import {internalMethods} from './methods/internalMethods'
import {userRejectedError} from './ProviderError'
import type {ProviderRequest} from './ProviderRequest'

/** Every request comes through here. */
export async function provider(request: ProviderRequest): Promise<unknown> {
  const {method} = request.data
  const answer = internalMethods.get(method)
  if (answer) return answer(request)
  if (method !== 'wallet_importAddress' && !keyringService.hasVault()) {
    throw userRejectedError('wallet must has at least one account')
  }
  return runRequestFlow(request)
}
