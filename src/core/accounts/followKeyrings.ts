import type {DappService} from '@/core/dapps/DappService'
import type {KeyringService} from '@/core/keyring/KeyringService'
import {flattenAccounts} from '@/core/keyring/vault/typedAccounts'
import type {PreferenceService} from '@/core/preferences/PreferenceService'
import {reportError} from '@/platform/crashReports'
import type {KeyringAccount} from './Account'
import {heldAs, isSameAccount} from './accountUtils'

interface Services {
  keyringService: KeyringService
  preferenceService: PreferenceService
  dappService: DappService
}

/**
 * The current account and those of sites stay with their address when its key is imported, or one of its entries is
 * deleted. A site sees the same address, so it is not told.
 */
export function followKeyrings({keyringService, preferenceService, dappService}: Services) {
  function follow() {
    const accounts = flattenAccounts(keyringService.memStore.getState().keyrings)
    const successorOf = (remembered?: KeyringAccount | null) => {
      const account = remembered && heldAs(remembered, accounts)
      if (!account || isSameAccount(account, remembered)) return undefined
      const {address, type, brandName} = account
      return {address, type, brandName}
    }

    const current = successorOf(preferenceService.getCurrentAccount())
    if (current) preferenceService.setCurrentAccount(current)
    const patches = Object.values(dappService.getDapps()).flatMap(({origin, currentAccount}) => {
      const account = successorOf(currentAccount)
      return account ? [[origin, {currentAccount: account}] as const] : []
    })
    if (patches.length) dappService.patchDapps(Object.fromEntries(patches))
  }

  /**
   * A full disk, or the end of the app, may have kept an account beside its deletion from the vault. Its site would go on
   * showing an address whose key is gone, or be offered that when it connects, and money sent there would be lost.
   */
  function leaveDeleted() {
    // Addresses of keyrings that could not be restored are not gone.
    if (keyringService.getVaultError() || keyringService.getUnrestoredKeyrings().length) return
    const accounts = flattenAccounts(keyringService.memStore.getState().keyrings)
    const isDeleted = (remembered?: KeyringAccount | null) => Boolean(remembered && !heldAs(remembered, accounts))

    if (isDeleted(preferenceService.getCurrentAccount())) preferenceService.setCurrentAccount(accounts[0] ?? null)
    const sites = Object.values(dappService.getDapps()).filter(({currentAccount}) => isDeleted(currentAccount))
    for (const {origin} of sites) dappService.disconnect(origin)
  }

  keyringService.memStore.subscribe(reportingFailure(follow))
  keyringService.on('unlock', reportingFailure(leaveDeleted))
}

/** A failure here must neither undo the change of the keyrings nor keep the wallet locked. */
function reportingFailure(work: () => void) {
  return () => {
    try {
      work()
    } catch (error) {
      reportError(error)
    }
  }
}
