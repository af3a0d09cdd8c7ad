import type {Keyring, KeyringClass} from '../Keyring'
import {KEYRING_TYPE} from '../keyringTypes'

/** Options for the constructor of a keyring class. */
export function getKeyringParams(type: string): Record<string, unknown> | undefined {
  return type === KEYRING_TYPE.SimpleKeyring ? undefined : {}
}

/** Builds the keyring that a vault entry is then read into. */
export function onCreateKeyring(keyringClass: KeyringClass): Keyring {
  return new keyringClass(getKeyringParams(keyringClass.type))
}
