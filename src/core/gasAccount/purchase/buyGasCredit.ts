import {openapi} from '@/core/foundation/api/openapi'
import type {BusEvents} from '@/core/foundation/events/BusEvents'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {type Purchase, store} from '@/platform/purchases'

type Update = BusEvents['PURCHASE_UPDATED'][0]

/** Buys the product in the phone's store, and ends once the service has credited it to the gas account. */
export async function buyGasCredit(productId: string, gasAccountAddress: string): Promise<void> {
  const reply = await openapi.createGasAccountPayInfo({id: gasAccountAddress})
  const appAccountToken = reply?.account?.uuid
  if (!appAccountToken) throw new Error('get pay info failed')

  await waitPurchaseUpdated(async () => {
    const id = await store.requestPurchase({productId, appAccountToken, obfuscatedAccountId: gasAccountAddress})
    return purchase => (id ? purchase.id === id : purchase.productId === productId)
  })
}

/**
 * Waits for the listener's word on one purchase. The request tells how to know it, but the word may come before the
 * request has ended, and so may the word on older purchases.
 */
async function waitPurchaseUpdated(request: () => Promise<(purchase: Purchase) => boolean>) {
  const updates: Update[] = []
  let wake = () => {}
  function hear(update: Update) {
    updates.push(update)
    wake()
  }
  eventBus.on(EVENTS.PURCHASE_UPDATED, hear)
  try {
    const isOwn = await request()
    const own = await new Promise<Update>(resolve => {
      wake = () => {
        const found = updates.find(({data}) => isOwn(data))
        if (found) resolve(found)
      }
      wake()
    })
    if ('error' in own) throw own.error
  } finally {
    eventBus.off(EVENTS.PURCHASE_UPDATED, hear)
  }
}
