import {KeystoneKeyring} from '@/core/hardware/keystone/KeystoneKeyring'
import {LedgerKeyring} from '@/core/hardware/ledger/LedgerKeyring'
import {OneKeyKeyring} from '@/core/hardware/onekey/OneKeyKeyring'
import type {Keyring, KeyringClass} from '../Keyring'
import {KEYRING_TYPE} from '../keyringTypes'
import {GnosisKeyring} from './GnosisKeyring'
import {HdKeyring} from './HdKeyring'
import {MockWalletConnectKeyring} from './MockWalletConnectKeyring'
import {SimpleKeyring} from './SimpleKeyring'
import {WatchKeyring} from './WatchKeyring'

/** Every kind of keyring that the wallet can hold. */
export const keyringClasses: KeyringClass[] = [
  MockWalletConnectKeyring,
  WatchKeyring,
  GnosisKeyring,
  SimpleKeyring,
  HdKeyring,
  LedgerKeyring,
  KeystoneKeyring,
  OneKeyKeyring,
]

/** Options for the constructor of a keyring class. */
export function getKeyringParams(type: string): Record<string, unknown> | undefined {
  return type === KEYRING_TYPE.SimpleKeyring ? undefined : {}
}

/** Builds the keyring that a vault entry is then read into. */
export function onCreateKeyring(keyringClass: KeyringClass): Keyring {
  return new keyringClass(getKeyringParams(keyringClass.type))
}
