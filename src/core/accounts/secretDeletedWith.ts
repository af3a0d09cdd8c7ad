import {getKeyringAccountsByAddress} from '@/core/keyring/apis/apiMnemonic'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import type {KeyringAccount} from './Account'

/** The secret that leaves the device together with the account, if one does. Rejects when that cannot be told. */
export async function secretDeletedWith({type, address}: KeyringAccount): Promise<'privateKey' | 'seedPhrase' | null> {
  if (type === KEYRING_TYPE.SimpleKeyring) return 'privateKey'
  if (type !== KEYRING_TYPE.HdKeyring) return null
  const addressesOfPhrase = await getKeyringAccountsByAddress(address)
  return addressesOfPhrase.length > 1 ? null : 'seedPhrase'
}
