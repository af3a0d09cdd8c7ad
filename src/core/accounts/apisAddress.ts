import {
  contactService,
  dappService,
  keyringService,
  preferenceService,
  transactionBroadcastWatcherService,
  transactionHistoryService,
  transactionWatcherService,
  whitelistService,
} from '@/core/container'
import {setCurrentAccountForDapp} from '@/core/dapps/setCurrentAccountForDapp'
import {apiBalance} from '@/core/database/balance/apiBalance'
import {getKeyring} from '@/core/keyring/apis/apiKeyring'
import type {BrandedAccount} from '@/core/keyring/Keyring'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {reportError} from '@/platform/crashReports'
import type {KeyringAccount} from './Account'
import {filterMyAccounts, isSameAccount} from './accountUtils'

/** Gives all watched addresses. */
export async function addWatchAddress(address: string): Promise<(string | BrandedAccount)[]> {
  const keyring = await getKeyring(KEYRING_TYPE.WatchAddressKeyring)
  keyring.setAccountToAdd?.(address)
  const accounts = await keyringService.addNewAccount(keyring)
  void preferenceService.initCurrentAccount().catch(reportError)
  return accounts
}

export function getAllAccounts(): Promise<KeyringAccount[]> {
  return keyringService.getAllVisibleAccountsArray()
}

export async function getAllMyAccount(): Promise<KeyringAccount[]> {
  return filterMyAccounts(await getAllAccounts())
}

export function getCurrentAccount(): KeyringAccount | null {
  return preferenceService.getFallbackAccount()
}

export interface RemovalOptions {
  /** The seed phrase stays in the wallet, even if this was its last address. */
  keepsPhrase?: boolean
}

export async function removeAddress(
  account: KeyringAccount,
  {keepsPhrase = false}: RemovalOptions = {},
): Promise<void> {
  const {address, type, brandName} = account
  const keepsKeyring = type === KEYRING_TYPE.WalletConnectKeyring || (keepsPhrase && type === KEYRING_TYPE.HdKeyring)
  await keyringService.removeAccount(address, type, brandName, !keepsKeyring)
  if (!(await keyringService.hasAddress(address))) forgetAddress(address)
  preferenceService.removePinAddress({address, brandName})

  // Whoever remembered the account goes on with its address while the wallet has that, and is passed over here.
  const [first] = await getAllAccounts()
  if (isSameAccount(account, preferenceService.getCurrentAccount())) preferenceService.setCurrentAccount(first ?? null)
  repointDapps(account)
}

function forgetAddress(address: string) {
  apiBalance.forget(address)
  preferenceService.removeAddressAvatar(address)
  contactService.removeAlias(address)
  whitelistService.removeWhitelist(address)
  clearPendingTxs(address)
  transactionHistoryService.forget({address})
}

/** Their chains may still mine them. */
export function clearPendingTxs(address: string) {
  transactionHistoryService.clearPendingTransactions(address)
  transactionWatcherService.clearPendingTx(address)
  transactionBroadcastWatcherService.clearPendingTx(address)
}

/**
 * Sites that used the account get the current one, and those that are connected hear of it. Without any they are
 * disconnected: they would see the address that comes next, unasked.
 */
function repointDapps(removed: KeyringAccount) {
  const currentAccount = getCurrentAccount()
  const dapps = Object.values(dappService.getDapps()).filter(dapp => isSameAccount(removed, dapp.currentAccount))
  for (const {origin} of dapps) {
    setCurrentAccountForDapp(origin, currentAccount)
    if (!currentAccount) dappService.disconnect(origin)
  }
}
