import {useEffect, useEffectEvent} from 'react'
import {openapi} from '@/core/foundation/api/openapi'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {devLog} from '@/core/foundation/reports/devLog'
import {reportError} from '@/platform/crashReports'
import {osName} from '@/platform/os'
import {type Purchase, store} from '@/platform/purchases'
import {useRefreshGasAccount} from '../useRefreshGasAccount'
import {gasAccountProducts} from './gasAccountProducts'

/** For the root of the app: a purchase may be reported at any time, also before the unlock. */
export function useIAPListener() {
  const onCredited = useEffectEvent(useRefreshGasAccount())
  useEffect(() => listenToPurchases(() => void onCredited()), [])
}

/** Has every paid purchase credited, also those that an earlier run left unfinished. Gives the function that stops. */
export function listenToPurchases(onCredited: () => void): () => void {
  const confirming = new Set<string>()

  async function settle(purchase: Purchase) {
    devLog('purchaseUpdatedListener -> 1', purchase.productId)
    if (!purchase.isPaid || confirming.has(purchase.id)) return
    confirming.add(purchase.id)
    const isCredited = await confirm(purchase)
    confirming.delete(purchase.id)
    // Finishing consumes the purchase. Unfinished, it comes again at the next start.
    if (!isCredited) return
    onCredited()
    await purchase.finish().catch(reportError)
  }

  const started = start(settle).catch(error => {
    devLog('initConnection error', error)
    reportError(error)
  })
  return () => void started.then(stop => stop?.())
}

async function start(settle: (purchase: Purchase) => void) {
  await store.connect()
  store.loadProducts(gasAccountProducts.map(({id}) => id)).catch(reportError)
  devLog('init IAP listener')
  const stopUpdates = store.onPurchase(settle)
  const stopErrors = store.onError(error => devLog('purchaseErrorListener', error))
  store.unfinishedPurchases().then(purchases => purchases.forEach(settle), reportError)
  return () => {
    stopUpdates()
    stopErrors()
  }
}

/** Tells the service of the purchase, and announces its answer. */
async function confirm(data: Purchase): Promise<boolean> {
  const failure = await openapi
    .confirmIapOrder({transaction_id: data.id, product_id: data.productId, device_type: osName()})
    .then(
      () => undefined,
      (error: unknown) => ({error}),
    )
  eventBus.emit(EVENTS.PURCHASE_UPDATED, {data, ...failure})
  return !failure
}
