/*
 * Keeps a list of addresses in memory and turns it into stored data and back. Adding takes two
 * steps: `setAccountToAdd` names an address, then `addAccounts` checks and appends it. Addresses
 * are compared through `isSameAddress`, so callers need not match the stored spelling.
 */
import {add0x, isSameAddress, isValidHexAddress} from '@/core/foundation/format/address'
import {isRecord} from '@/core/foundation/isRecord'
import {DuplicateAccountError} from './DuplicateAccountError'

/** A list of addresses without keys. */
export abstract class AddressListKeyring {
  accounts: string[] = []
  /**
   * Stays set after adding, so calling `addAccounts` again without a new address ends in a
   * DuplicateAccountError.
   */
  accountToAdd: string | null = null

  /** Says what the next `addAccounts` adds. */
  setAccountToAdd(address: string) {
    this.accountToAdd = address
  }

  async addAccounts(): Promise<string[]> {
    const address = this.accountToAdd
    if (!address) throw new Error('There is no address to add')
    if (!isValidHexAddress(add0x(address))) throw new Error('page.newAddress.invalidAddress')
    if (this.accounts.some(account => isSameAddress(account, add0x(address)))) throw new DuplicateAccountError(address)
    const added = add0x(address.toLowerCase())
    // Builds a new array because `serialize` hands out the list itself; pushing would change data
    // already given away.
    this.accounts = [...this.accounts, added]
    return [added]
  }

  async getAccounts(): Promise<string[]> {
    return [...this.accounts]
  }

  removeAccount(address: string) {
    // Filtering alone would pass over an unknown address in silence.
    if (!this.accounts.some(account => isSameAddress(account, address))) {
      throw new Error(`Address ${address} not found in watch keyring`)
    }
    this.accounts = this.accounts.filter(account => !isSameAddress(account, address))
  }

  async serialize(): Promise<{accounts: string[]}> {
    return {accounts: this.accounts}
  }

  /** Data of another form is refused: the vault then keeps it as it is. */
  async deserialize(data: unknown) {
    const accounts = isRecord(data) ? data.accounts : null
    if (!Array.isArray(accounts)) throw new Error('The keyring data has no list of accounts')
    this.accounts = accounts
  }
}
