import type {KeyringAccount} from '@/core/accounts/Account'
import {dappService, preferenceService} from '@/core/container'
import {pushAccountsChanged} from './dappChain'

/** Without an account argument the app's own current account; null takes the account away. */
export function setCurrentAccountForDapp(
  origin: string,
  account: KeyringAccount | null = preferenceService.getFallbackAccount(),
): KeyringAccount | null {
  dappService.patchDapps({[origin]: {origin, currentAccount: account}})
  if (dappService.getConnectedDapp(origin)) pushAccountsChanged(origin, account ? [account.address.toLowerCase()] : [])
  return account
}
