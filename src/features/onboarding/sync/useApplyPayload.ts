import type {KeyringAccount} from '@/core/accounts/Account'
import {usePinAddresses} from '@/core/accounts/list/usePinAddresses'
import {contactService} from '@/core/container'
import {onSetAddressAlias} from '@/core/keyring/onSetAddressAlias'
import {useWhitelist} from '@/core/recipients/useWhitelist'
import {type SyncExtensionPayload, settingsOf} from './SyncExtensionPayload'

/** Gives new accounts the trust, the pins and the names that they had in the extension. */
export function useApplyPayload() {
  const {addWhitelist} = useWhitelist({disableAutoFetch: true})
  const {togglePinAddressAsync} = usePinAddresses({disableAutoFetch: true})

  return async function applyPayload(payload: SyncExtensionPayload, newAccounts: KeyringAccount[]) {
    for (const account of newAccounts) {
      const {address, brandName} = account
      const {isWhitelisted, isPinned, name} = settingsOf(payload, account)
      if (isWhitelisted) addWhitelist(address, {hasValidated: true})
      if (isPinned) togglePinAddressAsync({address, brandName, nextPinned: true})
      if (name) contactService.updateAlias({address, name})
      else await onSetAddressAlias(null, account, contactService)
    }
  }
}
