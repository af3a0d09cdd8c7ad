import type {DisplayKeyring} from '@/core/keyring/kinds/DisplayKeyring'

/**
 * An address as one keyring holds it. Two records are the same account when the addresses are equal ignoring case
 * and `type` and `brandName` are equal: one address may be held by keyrings of two types.
 */
export interface KeyringAccount {
  address: string
  /** Type text of the keyring that holds it. */
  type: string
  /** The wallet or device brand; the keyring's type text where accounts have no brand. */
  brandName: string
  /** The user imported the keyring rather than created it here. */
  byImport?: boolean
}

/** An account as lists on screen carry it. */
export interface Account extends KeyringAccount {
  aliasName?: string
  /** Total in US dollars. */
  balance?: number
}

/** One keyring as screens receive it. */
export interface TypedAccounts {
  type: string
  accounts: {address: string; brandName: string}[]
  keyring: DisplayKeyring
  byImport?: boolean
  publicKey?: string
}
