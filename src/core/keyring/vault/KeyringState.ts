import type {TypedAccounts} from '@/core/accounts/Account'
import type {KeyringSerializedData} from '../Keyring'

/** What is stored. Nothing in it but the two encrypted texts comes from a secret. */
export interface KeyringState {
  /** The text "true", encrypted: proves a password without touching the keys. */
  booted?: string
  /** Every keyring, encrypted: the only copy of the keys on the device. */
  vault?: string
  /** The keyrings without secrets once more, readable while the wallet is locked. */
  unencryptedKeyringData?: KeyringSerializedData[]
  /** The vault holds a seed phrase or a private key. */
  hasEncryptedKeyringData: boolean
}

export interface KeyringMemState {
  isUnlocked: boolean
  /** Type texts of the keyrings that can be built. */
  keyringTypes: string[]
  keyrings: TypedAccounts[]
  /** A new seed phrase that waits for its backup, encrypted; empty when there is none. */
  preMnemonics: string
}
