import * as iap from 'expo-iap'
import {reportError} from '../crashReports'
import {osName} from '../os'
import {type Purchase, PurchaseCancelled, PurchaseDeferred, type Store} from './Store'

export {type Purchase, PurchaseCancelled, PurchaseDeferred} from './Store'

/** iOS answers a request with the unfinished purchase of the same product, which the library would leave out. */
const WITH_REPEATS = {dedupeTransactionIOS: false}

export const store: Store = {
  async connect() {
    if (!(await iap.initConnection())) throw new Error('The store cannot be reached')
  },
  async loadProducts(skus) {
    await iap.fetchProducts({skus, type: 'in-app'})
  },
  onPurchase(listener) {
    const subscription = iap.purchaseUpdatedListener(
      purchase => void (isRefunded(purchase) ? finish(purchase).catch(reportError) : listener(toPurchase(purchase))),
      WITH_REPEATS,
    )
    return () => subscription.remove()
  },
  onError(listener) {
    const subscription = iap.purchaseErrorListener(listener)
    return () => subscription.remove()
  },
  async unfinishedPurchases() {
    const purchases = await (osName() === 'ios' ? iap.getPendingTransactionsIOS() : iap.getAvailablePurchases())
    await Promise.all(purchases.filter(isRefunded).map(purchase => finish(purchase).catch(reportError)))
    return purchases.filter(purchase => !isRefunded(purchase)).map(toPurchase)
  },
  async requestPurchase({productId, appAccountToken, obfuscatedAccountId}) {
    const request = {apple: {sku: productId, appAccountToken}, google: {skus: [productId], obfuscatedAccountId}}
    const {outcome, stop} = hearOutcome(productId)
    try {
      const result = await iap.requestPurchase({type: 'in-app', request})
      return idOf([result].flat().find(purchase => purchase?.productId === productId) ?? (await outcome))
    } catch (cause) {
      throw withMeaning(cause)
    } finally {
      stop()
    }
  },
}

/** The library promises what became of a request to its listeners alone. One that was cancelled may end with nothing. */
function hearOutcome(productId: string) {
  let stop = () => {}
  const outcome = new Promise<iap.Purchase>((resolve, reject) => {
    const hear = (purchase: iap.Purchase) =>
      purchase.productId === productId && !isRefunded(purchase) && resolve(purchase)
    const subscriptions = [iap.purchaseUpdatedListener(hear, WITH_REPEATS), iap.purchaseErrorListener(reject)]
    stop = () => {
      for (const subscription of subscriptions) subscription.remove()
    }
  })
  // Most failures end the request too.
  outcome.catch(() => {})
  return {outcome, stop}
}

function withMeaning(cause: unknown): unknown {
  if (iap.isUserCancelledError(cause)) return new PurchaseCancelled({cause})
  return Object(cause).code === iap.ErrorCode.DeferredPayment ? new PurchaseDeferred({cause}) : cause
}

function idOf({transactionId, purchaseToken}: iap.Purchase): string {
  return (osName() === 'ios' ? transactionId : purchaseToken) ?? ''
}

/**
 * The App Store reports a purchase once more when it has given the money back, however long ago it was finished. There is
 * nothing to credit, and unfinished it would keep its product from being sold again.
 */
function isRefunded(purchase: iap.Purchase): boolean {
  return 'revocationDateIOS' in purchase && Boolean(purchase.revocationDateIOS)
}

const finish = (purchase: iap.Purchase) => iap.finishTransaction({purchase, isConsumable: true})

function toPurchase(purchase: iap.Purchase): Purchase {
  return {
    id: idOf(purchase),
    productId: purchase.productId,
    isPaid: purchase.purchaseState === 'purchased',
    finish: () => finish(purchase),
  }
}
