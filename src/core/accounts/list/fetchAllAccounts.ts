import {contactService, keyringService} from '@/core/container'
import type {KeyringAccount} from '../Account'

/** An account as lists on screen show it. */
export interface ShownAccount extends KeyringAccount {
  aliasName: string
  /** The last known total in US dollars, if one is known. */
  balance?: number
}

/** Rejects when the wallet cannot be read: an empty list would say that it holds nothing. */
export async function fetchAllAccounts(): Promise<Omit<ShownAccount, 'balance'>[]> {
  const accounts = await keyringService.getAllVisibleAccountsArray()
  return accounts.map(account => ({
    ...account,
    aliasName: contactService.getAliasByAddress(account.address)?.alias ?? '',
  }))
}
