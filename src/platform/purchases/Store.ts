/** A purchase as the phone's store reports it. */
export interface Purchase {
  /** What the store's server knows it by: the transaction id on iOS, the purchase token on Android. */
  id: string
  productId: string
  /** False while the store still waits for the money. It reports the purchase again once it has it. */
  isPaid: boolean
  /** Consumes it. Until then the store keeps it among the unfinished ones. */
  finish(): Promise<void>
}

export interface PurchaseRequest {
  productId: string
  /** These two tie the purchase to an account: the first on iOS, where it must be a UUID, the second on Android. */
  appAccountToken: string
  obfuscatedAccountId: string
}

export class PurchaseCancelled extends Error {
  constructor(options?: ErrorOptions) {
    super('The purchase was cancelled', options)
  }
}

/** The money waits for somebody's approval, such as a parent's. The store reports the purchase once it has it. */
export class PurchaseDeferred extends Error {
  constructor(options?: ErrorOptions) {
    super('The purchase waits for an approval', options)
  }
}

/** The phone's store, for consumable products. A subscription gives the function that ends it. */
export interface Store {
  /**
   * Comes before the others, each time: Google Play restarts now and then, and only a new connection reaches it then.
   * While the last one holds, this is quick.
   */
  connect(): Promise<void>
  loadProducts(productIds: string[]): Promise<void>
  /** A purchase may be reported more than once. */
  onPurchase(listener: (purchase: Purchase) => void): () => void
  onError(listener: (error: unknown) => void): () => void
  unfinishedPurchases(): Promise<Purchase[]>
  /** Gives the id of the purchase, if the store tells it. The purchase itself goes to the listeners. */
  requestPurchase(request: PurchaseRequest): Promise<string | undefined>
}
