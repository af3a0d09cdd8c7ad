import * as iap from 'expo-iap'
import {osName} from '../os'
import {type Purchase, PurchaseCancelled, PurchaseDeferred, type Store} from './Store'

export {type Purchase, PurchaseCancelled, PurchaseDeferred} from './Store'

let isConnected = false

export const store: Store = {
  async connect() {
    isConnected ||= await iap.initConnection()
    if (!isConnected) throw new Error('The store cannot be reached')
  },
  async loadProducts(skus) {
    await iap.fetchProducts({skus, type: 'in-app'})
  },
  onPurchase(listener) {
    // iOS answers a request with the unfinished purchase of the same product, which the library would leave out.
    const options = {dedupeTransactionIOS: false}
    const subscription = iap.purchaseUpdatedListener(purchase => listener(toPurchase(purchase)), options)
    return () => subscription.remove()
  },
  onError(listener) {
    const subscription = iap.purchaseErrorListener(listener)
    return () => subscription.remove()
  },
  async unfinishedPurchases() {
    const purchases = await (osName() === 'ios' ? iap.getPendingTransactionsIOS() : iap.getAvailablePurchases())
    return purchases.map(toPurchase)
  },
  async requestPurchase({productId, appAccountToken, obfuscatedAccountId}) {
    const request = {apple: {sku: productId, appAccountToken}, google: {skus: [productId], obfuscatedAccountId}}
    const result = await iap.requestPurchase({type: 'in-app', request}).catch((cause: unknown) => {
      throw withMeaning(cause)
    })
    const purchase = [result].flat().find(purchase => purchase?.productId === productId)
    return purchase ? idOf(purchase) : undefined
  },
}

function withMeaning(cause: unknown): unknown {
  if (iap.isUserCancelledError(cause)) return new PurchaseCancelled({cause})
  return Object(cause).code === iap.ErrorCode.DeferredPayment ? new PurchaseDeferred({cause}) : cause
}

function idOf({transactionId, purchaseToken}: iap.Purchase): string {
  return (osName() === 'ios' ? transactionId : purchaseToken) ?? ''
}

function toPurchase(purchase: iap.Purchase): Purchase {
  return {
    id: idOf(purchase),
    productId: purchase.productId,
    isPaid: purchase.purchaseState === 'purchased',
    finish: () => iap.finishTransaction({purchase, isConsumable: true}),
  }
}
