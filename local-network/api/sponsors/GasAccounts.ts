import {type Address, isHex, size, verifyMessage} from 'viem'
import type {GasAccount, GasAccountHistory} from '@/core/foundation/api/records/gasAccount'
import {unixNow} from '@/core/foundation/unixNow'
import {ApiError} from '../ApiError'

type Entry = GasAccountHistory['history_list'][number]
type Payment = Pick<Entry, 'chain_id' | 'tx_id' | 'usd_value'>

/** The prepaid balances from which the remote API pays gas. They last as long as the network runs. */
export class GasAccounts {
  readonly #balances = new Map<Address, number>()
  readonly #entries = new Map<Address, Entry[]>()
  readonly #logins = new Map<string, Address>()
  readonly #withOrders = new Set<Address>()

  signText(id: Address): string {
    return `Log in to the gas account of ${id}`
  }

  /** From then on the signature is the login. False if the address did not sign its text. */
  async logIn(id: Address, signature: string): Promise<boolean> {
    if (!isHex(signature) || size(signature) !== 65) return false
    if (!(await verifyMessage({address: id, message: this.signText(id), signature}))) return false
    if (!this.#balances.has(id)) this.#balances.set(id, 0)
    this.#logins.set(signature, id)
    return true
  }

  /** For an address that has proved itself in another way. */
  grantLogin(id: Address): string {
    const token = crypto.randomUUID()
    this.#logins.set(token, id)
    return token
  }

  logOut(login: string) {
    this.#logins.delete(login)
  }

  /** Whose login it is. Fails for an unknown one, and for one of another account than the expected. */
  ownerOf(login: string, expected?: Address): Address {
    const owner = this.#logins.get(login)
    if (!owner || (expected && owner !== expected)) throw new ApiError('gas account verified failed', {code: 401})
    return owner
  }

  describe(id: Address): GasAccount {
    const balance = this.#balances.get(id)
    return {id, balance: balance ?? 0, has_iap_order: this.#withOrders.has(id), no_register: balance === undefined}
  }

  setBalance(id: Address, dollars: number) {
    this.#balances.set(id, dollars)
  }

  changeBalance(id: Address, dollars: number) {
    this.setBalance(id, this.describe(id).balance + dollars)
  }

  charge(id: Address, payment: Payment) {
    this.changeBalance(id, -payment.usd_value)
    this.record(id, {...payment, history_type: 'tx'})
  }

  credit(id: Address, payment: Payment) {
    this.changeBalance(id, payment.usd_value)
    this.record(id, {...payment, history_type: 'recharge'})
  }

  /** For a purchase in a store. From then on the account cannot withdraw. */
  creditOrder(id: Address, payment: Payment) {
    this.#withOrders.add(id)
    this.credit(id, payment)
  }

  record(id: Address, entry: Omit<Entry, 'create_at'>) {
    this.#entries.set(id, [{...entry, create_at: unixNow()}, ...this.history(id)])
  }

  /** Newest first. */
  history(id: Address): Entry[] {
    return this.#entries.get(id) ?? []
  }
}
