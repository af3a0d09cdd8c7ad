/** One entry of the vault. `data` is what the keyring's `serialize` gave, and is given back to `deserialize`. */
export interface KeyringSerializedData {
  type: string
  data: unknown
  /**
   * Addresses of private keys, in their order. Computing them anew at every unlock would take longer than the password
   * does. Only this wallet's own vault is believed in this.
   */
  addresses?: string[]
}

/** An account of a keyring that holds accounts of several brands. */
export interface BrandedAccount {
  address: string
  brandName: string
  /** The wallet's own name when `brandName` is a generic one. */
  realBrandName?: string
  realBrandUrl?: string
  type?: string
}

/** `index` counts from 1: the address at derivation index i comes with i + 1. */
export interface IndexedAddress {
  address: string
  index: number
}

/** Numbers of a transaction arrive as 0x-hex from pages and as numbers from the app itself. */
export type Quantity = string | number | bigint

export interface UnsignedTransaction {
  chainId: Quantity
  nonce: Quantity
  gasLimit: Quantity
  /** Absent when the transaction creates a contract. */
  to?: string
  value?: Quantity
  data?: string
  /** Legacy transactions have this one, EIP-1559 transactions the two below. */
  gasPrice?: Quantity
  maxFeePerGas?: Quantity
  maxPriorityFeePerGas?: Quantity
}

/** `v` is the value that goes into the transaction: with the chain id in it for legacy transactions (EIP-155). */
export interface TransactionSignature {
  r: bigint
  s: bigint
  v: bigint
}

export type SignedTransaction = UnsignedTransaction & TransactionSignature

export type TypedDataVersion = 'V1' | 'V3' | 'V4'

/** Extra facts of the approval travel to the keyring beside the options that are named here. */
export interface SignOptions {
  version?: TypedDataVersion
  [extra: string]: unknown
}

/** Written as a class because only then classes with different options fit `KeyringClass`. */
declare class AnyKeyring {
  static readonly type: string
  readonly type: string
  constructor(options?: unknown)
  serialize(): Promise<unknown>
  /** Fails on data that is not this keyring's: the vault then keeps the entry as it is. */
  deserialize(data: unknown, addresses?: string[]): Promise<unknown>
  getAccounts(): Promise<string[]>
}

/** `getKeyringParams` gives the options by type. */
export type KeyringClass = typeof AnyKeyring

/**
 * What the keyring service needs of a keyring. Optional members exist on the kinds that can do it: a watched address
 * signs nothing, a device exports nothing.
 *
 * Only `addAccounts` and the members that sign may wait for a device or a person. The others run in the vault's queue,
 * where the lock waits behind them.
 */
export interface Keyring extends AnyKeyring {
  byImport?: boolean
  /** Identity of a seed phrase with its passphrase. */
  publicKey?: string

  /** Gives only the addresses that it added: they are removed again when they cannot be stored. */
  addAccounts?(count: number): Promise<string[]>
  removeAccount?(address: string, brandName?: string): unknown
  /** Takes the place of `getAccounts` for display. */
  getAccountsWithBrand?(): Promise<BrandedAccount[]>
  /** Called when the keyring is dropped because its last account went. */
  forgetDevice?(): unknown
  /** Says what the next `addAccounts(1)` adds. */
  setAccountToAdd?(account: unknown): unknown

  /** The private key as hex text without 0x. */
  exportAccount?(address: string): Promise<string>
  /** Gives a text instead, the hash, when the keyring has sent the transaction itself. */
  signTransaction?(
    address: string,
    transaction: UnsignedTransaction,
    options?: SignOptions,
  ): Promise<SignedTransaction | string>
  signMessage?(address: string, data: string, options?: SignOptions): Promise<string>
  /** `data` is hex text. */
  signPersonalMessage?(address: string, data: string, options?: SignOptions): Promise<string>
  /** `data` is the parsed record, for version V1 the list of fields. */
  signTypedData?(address: string, data: unknown, options?: SignOptions): Promise<string>
  /** Makes the signing that waits for a device fail at once. Tells whether there was one. */
  cancelSigning?(): boolean

  getAccountInfo?(address: string): unknown
  getAddresses?(start: number, end: number): Promise<IndexedAddress[]>
  getFirstPage?(): Promise<IndexedAddress[]>
  getNextPage?(): Promise<IndexedAddress[]>
  activeAccounts?(indexes: number[]): Promise<string[]>
  unlock?(): Promise<unknown>
}
