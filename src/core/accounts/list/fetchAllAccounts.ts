import {contactService, keyringService, preferenceService} from '@/core/container'
import {reportError} from '@/platform/crashReports'
import type {KeyringAccount} from '../Account'

/** An account as lists on screen show it. */
export interface ShownAccount extends KeyringAccount {
  aliasName: string
  /** The last known total in US dollars; 0 when none is known. */
  balance: number
}

export async function readAllAccounts(): Promise<ShownAccount[]> {
  const accounts = await keyringService.getAllVisibleAccountsArray()
  return accounts.map(account => ({
    ...account,
    aliasName: contactService.getAliasByAddress(account.address)?.alias ?? '',
    balance: preferenceService.getAddressBalance(account.address)?.total_usd_value ?? 0,
  }))
}

/** Never fails: without an answer the list is empty. */
export async function fetchAllAccounts(): Promise<ShownAccount[]> {
  try {
    return await readAllAccounts()
  } catch (error) {
    reportError(error)
    return []
  }
}
