import {type Secret, secretOf} from '@/core/keyring/accountKinds'
import {getKeyringAccountsByAddress} from '@/core/keyring/apis/apiMnemonic'
import type {KeyringAccount} from './Account'

/** The secret that leaves the device together with the account, if one does. Rejects when that cannot be told. */
export async function secretDeletedWith({type, address}: KeyringAccount): Promise<Secret | undefined> {
  const secret = secretOf(type)
  if (secret !== 'seedPhrase') return secret
  const addressesOfPhrase = await getKeyringAccountsByAddress(address)
  return addressesOfPhrase.length > 1 ? undefined : secret
}
