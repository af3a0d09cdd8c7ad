import type {KeyringAccount} from '@/core/accounts/Account'
import {keyringService, preferenceService} from '@/core/container'
import {isSameAddress} from '@/core/foundation/format/address'

/** Accounts as code inside the app asks for them. No page reaches these: they are not the controller's own. */
export class BaseController {
  /** The first account becomes the current one when there is none. */
  async getCurrentAccount(): Promise<KeyringAccount | null> {
    const accounts = await this.getAccounts()
    const current = this.syncGetCurrentAccount()
    if (current && accounts.some(({address}) => isSameAddress(address, current.address))) return {...current}
    const [first] = accounts
    if (!first) return null
    const {type, address, brandName} = first
    preferenceService.setCurrentAccount({type, address, brandName})
    return {...first}
  }

  syncGetCurrentAccount(): KeyringAccount | null {
    return preferenceService.getFallbackAccount()
  }

  getAccounts(): Promise<KeyringAccount[]> {
    return keyringService.getAllVisibleAccountsArray()
  }
}
