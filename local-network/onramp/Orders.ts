import {randomUUID} from 'node:crypto'
import {type Address, type Hash, isAddress} from 'viem'
import type {BuyOrder} from '@/core/foundation/api/records/buy'
import {unixNow} from '@/core/foundation/unixNow'
import type {Provider, Wish} from './offers'

const DELIVERY_MS = 10_000

/** A provider's offer, for which a payment page is open. */
export interface Checkout extends Wish {
  provider: Provider
  amount: bigint
  redirectUrl: string
}

export interface Order extends Checkout {
  id: string
  status: BuyOrder['status']
  time: number
  hash?: Hash
}

export type OrderOutcome = 'success' | 'failed'

/** What people have paid for at the providers. A paid order is delivered some seconds later. */
export class Orders {
  readonly #checkouts = new Map<string, Checkout>()
  readonly #orders = new Map<string, Order>()
  /** Of the orders whose delivery has not begun. */
  readonly #timers = new Map<Order, NodeJS.Timeout>()
  /** While set, orders stay pending until `settleAll`. */
  isHeld = false

  /** Gives the id under which it can be paid. */
  open(checkout: Checkout): string {
    const id = randomUUID()
    this.#checkouts.set(id, checkout)
    return id
  }

  find(id: string): Checkout | undefined {
    return this.#checkouts.get(id)
  }

  /** Paying twice makes one order. */
  pay(id: string) {
    const checkout = this.find(id)
    if (!checkout || this.#orders.has(id)) return
    const order: Order = {...checkout, id, status: 'pending', time: unixNow()}
    this.#orders.set(id, order)
    const deliver = () => {
      if (!this.isHeld && order.chain.isMining()) this.#settle(order, 'success').catch(console.error)
    }
    this.#timers.set(order, setInterval(deliver, DELIVERY_MS))
  }

  /** The newest first. */
  of(buyer: Address): Order[] {
    return [...this.#orders.values()].filter(order => order.buyer === buyer).reverse()
  }

  async settleAll(outcome: OrderOutcome) {
    await Promise.all([...this.#timers.keys()].map(order => this.#settle(order, outcome)))
  }

  stop() {
    for (const timer of this.#timers.values()) clearInterval(timer)
  }

  async #settle(order: Order, outcome: OrderOutcome) {
    clearInterval(this.#timers.get(order))
    this.#timers.delete(order)
    const {chain, buyer, amount, token} = order
    try {
      if (outcome === 'success')
        order.hash = await chain.fund(buyer, amount, isAddress(token.id) ? token.id : undefined)
    } finally {
      order.status = order.hash ? 'success' : 'failed'
    }
  }
}
