import type {KeyringAccount} from '@/core/accounts/Account'
import {dappService, preferenceService} from '@/core/container'
import {originOf, type ProviderRequest} from './ProviderRequest'

/** The app says for whom it asks. A page gets the account that its site is connected with. */
export function accountFor(request: ProviderRequest): KeyringAccount | null {
  const origin = originOf(request)
  if (dappService.isInternalDapp(origin)) return request.account ?? preferenceService.getFallbackAccount()
  const dapp = dappService.getConnectedDapp(origin)
  return dapp && (dapp.currentAccount ?? preferenceService.getFallbackAccount())
}
