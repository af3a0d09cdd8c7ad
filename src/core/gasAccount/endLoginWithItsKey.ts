import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {isSameAddress} from '@/core/foundation/format/address'
import type {KeyringService} from '@/core/keyring/KeyringService'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {reportError} from '@/platform/crashReports'
import type {GasAccountService} from './GasAccountService'

/** The login can spend the gas account's money, so it ends when the wallet can no longer sign for its address. */
export function endLoginWithItsKey(keyringService: KeyringService, gasAccountService: GasAccountService) {
  function endLogin() {
    gasAccountService.setGasAccountSig()
    eventBus.emit(EVENTS.AUTO_LOGIN_GAS_ACCOUNT, null)
  }

  async function afterRemovalOf(removed: string) {
    const accounts = await keyringService.getAllAddresses()
    const canStillSign = accounts.some(
      ({address, type}) => isSameAddress(address, removed) && type !== KEYRING_TYPE.WatchAddressKeyring,
    )
    if (!canStillSign && isSameAddress(removed, gasAccountService.getGasAccountSig().accountId)) endLogin()
  }

  keyringService.on('removedAccount', address => void afterRemovalOf(address).catch(reportError))
  keyringService.on('deletedAllKeys', endLogin)
}
