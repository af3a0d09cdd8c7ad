import {contactService, keyringService} from '@/core/container'
import {getBalance} from '@/core/database/balance/balanceCache'
import {textMember} from '@/core/foundation/isRecord'
import {requestKeyring} from '@/core/keyring/apis/apiKeyring'
import type {Account, TypedAccounts} from './Account'

export interface DisplayAccount extends Account {
  keyring: TypedAccounts['keyring']
  publicKey?: string
  hdPathBasePublicKey?: string
  hdPathType?: string
}

/** In the order of the keyrings. An account without a stored alias has no `aliasName`. */
export async function getAllAccountsToDisplay(): Promise<DisplayAccount[]> {
  const aliases = contactService.getAliasByMap()
  const keyrings = await keyringService.getAllTypedVisibleAccounts()
  const accounts = keyrings.flatMap(({type, accounts, byImport, keyring, publicKey}) =>
    accounts.map(account => {
      const address = account.address.toLowerCase()
      return {...account, address, type, byImport, aliasName: aliases[address]?.alias, keyring, publicKey}
    }),
  )
  return Promise.all(
    accounts.map(async account => ({
      ...account,
      balance: getBalance(account.address)?.total_usd_value,
      ...(await hdPathOf(account)),
    })),
  )
}

/** Only devices tell it, and not all of them without being connected: an account is listed without it. */
async function hdPathOf({type, address}: {type: string; address: string}) {
  const info = await requestKeyring(type, 'getAccountInfo', null, address).catch(() => undefined)
  return {hdPathBasePublicKey: textMember(info, 'hdPathBasePublicKey'), hdPathType: textMember(info, 'hdPathType')}
}

/** False for a locked wallet: its list is empty too, and stays so for a moment after the unlock. */
export async function isWalletEmpty(): Promise<boolean> {
  return keyringService.isUnlocked() && !(await hasVisibleAccounts()) && keyringService.isUnlocked()
}

export async function hasVisibleAccounts(): Promise<boolean> {
  return (await keyringService.getAllTypedVisibleAccounts()).length > 0
}
