/*
 * Keeps a list of addresses in which address and brand together identify an entry, so one address
 * can appear under several brands. Adding takes two steps: `setAccountToAdd` stores the candidate,
 * then `addAccounts` checks it and appends it. Changes replace the list instead of altering it, so
 * an array given out earlier keeps its content.
 */
import {add0x, isSameAddress, isValidHexAddress} from '@/core/foundation/format/address'
import type {BrandedAccount} from '../Keyring'
import {KEYRING_TYPE} from '../keyringTypes'

/** Accounts of other wallets, each with its brand. They are listed here; nothing connects to those wallets. */
export class MockWalletConnectKeyring {
  static readonly type = KEYRING_TYPE.WalletConnectKeyring
  readonly type = KEYRING_TYPE.WalletConnectKeyring
  accounts: BrandedAccount[] = []
  accountToAdd: BrandedAccount | null = null

  setAccountToAdd(account: BrandedAccount) {
    // Works on a copy, so the caller's object keeps its own spelling of the address.
    this.accountToAdd = {...account, address: account.address.toLowerCase()}
  }

  async addAccounts(): Promise<string[]> {
    if (!this.accountToAdd) throw new Error('There is no address to add')
    const {brandName, realBrandName, realBrandUrl} = this.accountToAdd
    const address = add0x(this.accountToAdd.address)
    if (!isValidHexAddress(address)) throw new Error('page.newAddress.invalidAddress')
    // Only these four fields are taken over. The candidate stays set, so another call appends it
    // again.
    this.accounts = [...this.accounts, {address, brandName, realBrandName, realBrandUrl}]
    return [address]
  }

  async getAccounts(): Promise<string[]> {
    return this.accounts.map(({address}) => address)
  }

  async getAccountsWithBrand(): Promise<BrandedAccount[]> {
    return this.accounts
  }

  findAccount({address, brandName}: Pick<BrandedAccount, 'address' | 'brandName'>): BrandedAccount | undefined {
    return this.accounts.find(account => isSameAddress(account.address, address) && account.brandName === brandName)
  }

  removeAccount(address: string, brandName: string) {
    if (!this.findAccount({address, brandName})) throw new Error(`Address ${address} not found in watch keyring`)
    // Drops all entries with this address and brand, so one that was added twice goes in a single
    // call.
    this.accounts = this.accounts.filter(
      account => !isSameAddress(account.address, address) || account.brandName !== brandName,
    )
  }

  async serialize(): Promise<{accounts: BrandedAccount[]}> {
    return {accounts: this.accounts}
  }

  async deserialize(data?: {accounts?: BrandedAccount[]}) {
    // Data without a list leaves the present accounts as they are.
    if (Array.isArray(data?.accounts)) this.accounts = data.accounts
  }
}
