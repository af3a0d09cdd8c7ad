import type {KeyringAccount} from '@/core/accounts/Account'
import {usePinAddresses} from '@/core/accounts/list/usePinAddresses'
import {contactService} from '@/core/container'
import {ellipsisAddress} from '@/core/foundation/format/address'
import {onSetAddressAlias} from '@/core/keyring/onSetAddressAlias'
import {useWhitelist} from '@/core/recipients/useWhitelist'
import {type SyncExtensionPayload, settingsOf} from './SyncExtensionPayload'

/** Gives new accounts the trust and the pins that they had in the extension, and their names where they have none. */
export function useApplyPayload() {
  const {addWhitelist} = useWhitelist({disableAutoFetch: true})
  const {togglePinAddressAsync} = usePinAddresses({disableAutoFetch: true})

  return async function applyPayload(payload: SyncExtensionPayload, newAccounts: KeyringAccount[]) {
    for (const account of newAccounts) {
      const {address, brandName} = account
      const {isWhitelisted, isPinned, name} = settingsOf(payload, account)
      if (isWhitelisted) addWhitelist(address, {hasValidated: true})
      if (isPinned) togglePinAddressAsync({address, brandName, nextPinned: true})
      if (name && !isNamed(address)) contactService.updateAlias({address, name})
      else await onSetAddressAlias(null, account, contactService)
    }
  }
}

/** An address that was watched or paid before may have a name already. Without one it goes by its own two ends. */
function isNamed(address: string): boolean {
  return contactService.getAliasByAddress(address)?.alias !== ellipsisAddress(address.toLowerCase())
}
