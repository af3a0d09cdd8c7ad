import type {KeyringAccount} from '@/core/accounts/Account'
import {useMyAccounts} from '@/core/accounts/list/useAccounts'
import {preferenceService} from '@/core/container'
import type {DappRecord} from '@/core/dapps/DappRecord'

/** The account that a site sees, or that it would be offered. */
export function useDappAccount(dapp: DappRecord | undefined): KeyringAccount | null {
  const {accounts} = useMyAccounts({disableAutoFetch: true})
  return dapp?.currentAccount ?? accounts[0] ?? preferenceService.getFallbackAccount()
}
