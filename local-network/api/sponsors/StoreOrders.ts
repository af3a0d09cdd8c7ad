import {type Address, isAddress} from 'viem'
import {gasAccountProducts} from '@/core/gasAccount/purchase/gasAccountProducts'
import {lowerCase} from '../../chain/lowerCase'
import {ApiError} from '../ApiError'
import type {GasAccounts} from './GasAccounts'

/** What the store leaves of a price. */
const SHARE_AFTER_FEE = 0.7

/** Purchases in the simulated store, whose ids name the account: by its address or by its token. */
export class StoreOrders {
  readonly #accounts: GasAccounts
  readonly #owners = new Map<string, Address>()
  readonly #credited = new Set<string>()

  constructor(accounts: GasAccounts) {
    this.#accounts = accounts
  }

  newToken(id: Address): string {
    const token = crypto.randomUUID()
    this.#owners.set(token, id)
    return token
  }

  /** A purchase that is confirmed again is not credited again. */
  confirm(purchaseId: string, productId: string) {
    const account = /^simulated:(.+):.+$/.exec(purchaseId)?.[1] ?? ''
    const owner = isAddress(account, {strict: false}) ? lowerCase(account) : this.#owners.get(account)
    const product = gasAccountProducts.find(({id}) => id === productId)
    if (!owner || !product) throw new ApiError('the store knows no such purchase')
    if (this.#credited.has(purchaseId)) return
    this.#credited.add(purchaseId)
    this.#accounts.creditOrder(owner, {chain_id: '', tx_id: purchaseId, usd_value: product.price * SHARE_AFTER_FEE})
  }
}
