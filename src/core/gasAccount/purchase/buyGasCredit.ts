import {gasAccountService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {PurchaseUpdate} from '@/core/foundation/events/BusEvents'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {isSameAddress} from '@/core/foundation/format/address'
import {reportError} from '@/platform/crashReports'
import {type Purchase, PurchaseCancelled, PurchaseDeferred, store} from '@/platform/purchases'
import {PaymentRefused} from '../reportPayment'
import type {GasAccountProduct} from './gasAccountProducts'
import {settleUnfinished} from './settlePurchase'

/** What is pending needs nobody: it is credited as soon as the store has its money and the service answers. */
type PurchaseOutcome = 'credited' | 'pending'

/** Buys the product in the phone's store for the gas account, and ends once the service has answered for it. */
export async function buyGasCredit({id: productId}: GasAccountProduct, accountId: string) {
  // Whoever was told that it failed or is pending, and presses again, would pay twice for what is credited only now.
  const isBuyer = isSameAddress(gasAccountService.getGasAccountData('buyers')?.[productId], accountId)
  // The store sells no product again that is paid and not yet finished.
  const older = (await settleUnfinished()).find(
    ({data, status}) => data.productId === productId && (status !== 'credited' || isBuyer),
  )
  if (older) return outcomeOf(older)

  const reply = await openapi.createGasAccountPayInfo({id: accountId})
  const appAccountToken = reply?.account?.uuid
  if (!appAccountToken) throw new Error('page.gasAccount.payInfoFailed')

  gasAccountService.setBuyer(productId, accountId)
  const own = await waitPurchaseUpdated(productId, async () => {
    const id = await store.requestPurchase({productId, appAccountToken, obfuscatedAccountId: accountId})
    return purchase => (id ? purchase.id === id : purchase.productId === productId)
  }).catch(error => {
    if (error instanceof PurchaseDeferred) return undefined
    throw error
  })
  return own ? outcomeOf(own) : 'pending'
}

/**
 * What is paid is pending until it is credited: the service may see it some seconds late. It fails only once the service has
 * refused it time after time, so that the person learns whom to ask.
 */
function outcomeOf(update: PurchaseUpdate): PurchaseOutcome {
  if (update.status === 'failed' && update.error instanceof PaymentRefused) throw update.error
  return update.status === 'credited' ? 'credited' : 'pending'
}

/**
 * Waits for the listener's word on one purchase. The request tells how to know it, but the word may come before the
 * request has ended, and so may the word on older purchases.
 */
async function waitPurchaseUpdated(productId: string, request: () => Promise<(purchase: Purchase) => boolean>) {
  /** The newest first: the service may have refused a purchase, and credited it before the request has ended. */
  const updates: PurchaseUpdate[] = []
  let wake = () => {}
  function hear(update: PurchaseUpdate) {
    updates.unshift(update)
    wake()
  }
  eventBus.on(EVENTS.PURCHASE_UPDATED, hear)
  try {
    const isOwn = await request().catch(async error => {
      if (error instanceof PurchaseCancelled || error instanceof PurchaseDeferred) throw error
      // The store may have taken the money all the same. Told of a failure, the person would pay again.
      await settleUnfinished().catch(reportError)
      const isOfProduct = (purchase: Purchase) => purchase.productId === productId
      if (!updates.some(({data}) => isOfProduct(data))) throw error
      return isOfProduct
    })
    return await new Promise<PurchaseUpdate>(resolve => {
      wake = () => {
        const found = updates.find(({data}) => isOwn(data))
        if (found) resolve(found)
      }
      wake()
    })
  } finally {
    eventBus.off(EVENTS.PURCHASE_UPDATED, hear)
  }
}
