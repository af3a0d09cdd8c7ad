import type {KeyringAccount, TypedAccounts} from '@/core/accounts/Account'
import {add0x} from '@/core/foundation/format/address'
import type {BrandedAccount, Keyring} from '../Keyring'
import {DisplayKeyring} from '../kinds/DisplayKeyring'

/** The accounts of a keyring with their brands, or as bare addresses when it has none. */
export function listAccounts(keyring: Keyring): Promise<(string | BrandedAccount)[]> {
  return keyring.getAccountsWithBrand ? keyring.getAccountsWithBrand() : keyring.getAccounts()
}

/** Lower-case with 0x, in the keyring's order. */
export async function comparableAccounts(keyring: Keyring): Promise<string[]> {
  return (await keyring.getAccounts()).map(comparable)
}

export function comparable(address: string): string {
  return add0x(address).toLowerCase()
}

export async function displayForKeyring(keyring: Keyring): Promise<TypedAccounts> {
  const accounts = await listAccounts(keyring)
  return {
    type: keyring.type,
    accounts: accounts.map(account =>
      typeof account === 'string'
        ? {address: add0x(account), brandName: keyring.type}
        : {address: add0x(account.address), brandName: account.brandName},
    ),
    keyring: new DisplayKeyring(keyring),
    byImport: keyring.byImport,
    publicKey: keyring.publicKey,
  }
}

export function displayForKeyrings(keyrings: Keyring[]): Promise<TypedAccounts[]> {
  return Promise.all(keyrings.map(displayForKeyring))
}

export function flattenAccounts(list: TypedAccounts[]): KeyringAccount[] {
  return list.flatMap(({type, accounts, byImport}) =>
    accounts.map(({address, brandName}) => ({address, brandName, type, byImport})),
  )
}

/** What an account that was just added is called by: here the wallet's own name comes before its generic brand. */
export function addedAccount(keyring: Keyring, account: string | BrandedAccount): KeyringAccount {
  if (typeof account === 'string') return {address: add0x(account), brandName: keyring.type, type: keyring.type}
  return {
    address: add0x(account.address),
    brandName: account.realBrandName || account.brandName,
    type: account.type ?? keyring.type,
  }
}
