import {osName} from '../os'
import {type Purchase, PurchaseCancelled, type Store} from './Store'

export type PaymentAnswer = 'buy' | 'fail' | 'cancel'
export type Order = Pick<Purchase, 'id' | 'productId'>

interface Surroundings {
  askForPayment(productId: string): PaymentAnswer | Promise<PaymentAnswer>
  /** Where the unfinished purchases are kept. */
  load(): Order[]
  save(orders: Order[]): void
}

/** A store that takes no money. Only the local network accepts its purchases. */
export function simulatedStore({askForPayment, load, save}: Surroundings) {
  const listeners = new Set<(purchase: Purchase) => void>()
  const toPurchase = (order: Order): Purchase => ({
    ...order,
    isPaid: true,
    finish: async () => save(load().filter(({id}) => id !== order.id)),
  })
  function deliver(order: Order) {
    for (const listener of listeners) listener(toPurchase(order))
  }

  const store: Store = {
    connect: async () => {},
    loadProducts: async () => {},
    onPurchase(listener) {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    // Its only failures are those of a request.
    onError: () => () => {},
    unfinishedPurchases: async () => load().map(toPurchase),
    async requestPurchase({productId, appAccountToken, obfuscatedAccountId}) {
      // As the real ones do: Android refuses what is not yet finished, and iOS gives it once more.
      const unfinished = load().find(order => order.productId === productId)
      if (unfinished && osName() === 'android') throw new Error('The simulated store has sold this product already')
      if (unfinished) {
        deliver(unfinished)
        return unfinished.id
      }
      const answer = await askForPayment(productId)
      if (answer === 'cancel') throw new PurchaseCancelled()
      if (answer === 'fail') throw new Error('The simulated store declined the payment')
      // A real service asks the store's server whose purchase it is. Here the id tells.
      const account = osName() === 'ios' ? appAccountToken : obfuscatedAccountId
      const order = {id: `simulated:${account}:${crypto.randomUUID()}`, productId}
      save([...load(), order])
      deliver(order)
      return order.id
    },
  }
  return {store, deliverAgain: () => load().forEach(deliver)}
}
