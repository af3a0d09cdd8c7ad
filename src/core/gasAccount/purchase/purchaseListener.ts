import {useEffect, useEffectEvent} from 'react'
import {gasAccountService} from '@/core/container'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import type {PurchaseUpdate} from '@/core/foundation/events/BusEvents'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {devLog} from '@/core/foundation/reports/devLog'
import {reportError} from '@/platform/crashReports'
import {store} from '@/platform/purchases'
import {useRefreshGasAccount} from '../useRefreshGasAccount'
import {gasAccountProducts} from './gasAccountProducts'
import {settlePurchase, settleUnfinished} from './settlePurchase'

/** For the root of the app: a purchase may be reported at any time, also before the unlock. */
export function useIAPListener() {
  const refresh = useRefreshGasAccount()
  useOnPurchaseCredited(() => void refresh())
  useEffect(listenToPurchases, [])
}

/**
 * Calls back for every purchase that the service credits, however long ago it was made, with the gas account that it was
 * bought for, if that is known.
 */
export function useOnPurchaseCredited(callback: (accountId: string | undefined) => void) {
  const onCredited = useEffectEvent(callback)
  useEffect(
    () =>
      hearUpdates(({data, status}) => {
        if (status === 'credited') onCredited(gasAccountService.getGasAccountData('buyers')?.[data.productId])
      }),
    [],
  )
}

/** Has every paid purchase credited, also those that an earlier run left unfinished. Gives the function that stops. */
export function listenToPurchases(): () => void {
  const failed = new Set<string>()
  const stops = [
    hearUpdates(({data: {id}, status}) => (status === 'failed' ? failed.add(id) : failed.delete(id))),
    recovery.addWaiter({
      isWaiting: () => failed.size > 0,
      readAgain: () => settleUnfinished().catch(reportError),
    }),
    // Before the store is connected: it may report purchases at once, and may be reached only later.
    store.onPurchase(purchase => void settlePurchase(purchase)),
    store.onError(error => devLog('purchaseErrorListener', error)),
  ]
  start().catch(error => {
    devLog('initConnection error', error)
    reportError(error)
  })
  return () => {
    for (const stop of stops) stop()
  }
}

async function start() {
  await store.connect()
  devLog('init IAP listener')
  store.loadProducts(gasAccountProducts.map(({id}) => id)).catch(reportError)
  await settleUnfinished()
}

function hearUpdates(listener: (update: PurchaseUpdate) => unknown): () => void {
  eventBus.on(EVENTS.PURCHASE_UPDATED, listener)
  return () => void eventBus.off(EVENTS.PURCHASE_UPDATED, listener)
}
