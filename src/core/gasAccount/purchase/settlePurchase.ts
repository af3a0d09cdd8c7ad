import {gasAccountService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import type {PurchaseUpdate} from '@/core/foundation/events/BusEvents'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {devLog} from '@/core/foundation/reports/devLog'
import {reportError} from '@/platform/crashReports'
import {osName} from '@/platform/os'
import {type Purchase, store} from '@/platform/purchases'
import {reportPayment} from '../reportPayment'
import {renewHistory} from '../useGasAccountHistory'
import {gasAccountProducts} from './gasAccountProducts'

/** By purchase id. The store reports a purchase more than once, and a new one waits for those before it. */
const underWay = new Map<string, Promise<PurchaseUpdate>>()
/** Ids since the start. If the store could not finish one, it comes again, and the service has no more to say. */
const credited = new Set<string>()

/** Tells the service of a paid purchase, announces its answer, and finishes with the store what is credited. */
export function settlePurchase(purchase: Purchase): Promise<PurchaseUpdate> {
  const {id} = purchase
  const settling = underWay.get(id) ?? settle(purchase).finally(() => underWay.delete(id))
  underWay.set(id, settling)
  return settling
}

async function settle(data: Purchase): Promise<PurchaseUpdate> {
  devLog('purchaseUpdatedListener -> 1', data.productId)
  const update = data.isPaid ? await confirm(data) : ({data, status: 'unpaid'} as const)
  if (update.status === 'credited') credited.add(data.id)
  eventBus.emit(EVENTS.PURCHASE_UPDATED, update)
  if (update.status === 'credited') {
    // Finishing consumes the purchase. Unfinished, it comes again at the next start.
    const finishing = data.finish().catch(reportError)
    await renewHistory()
    gasAccountService.removeUncreditedPurchase(data.id)
    await finishing
  }
  return update
}

/** The money may have come long after the press, or the app may have ended in between. */
function noteUncredited({id, productId}: Purchase) {
  const accountId = gasAccountService.getGasAccountData('buyers')?.[productId]
  const amount = gasAccountProducts.find(product => product.id === productId)?.price
  if (accountId && amount) gasAccountService.addUncreditedPurchase({id, accountId, amount})
}

async function confirm(data: Purchase): Promise<PurchaseUpdate> {
  if (credited.has(data.id)) return {data, status: 'credited'}
  // The answer may take long, and the app may end before it.
  noteUncredited(data)
  const order = {transaction_id: data.id, product_id: data.productId, device_type: osName()}
  return recovery
    .watch(
      'store purchases',
      () => reportPayment(data.id, () => openapi.confirmIapOrder(order)),
      () => settleAgain(data),
    )
    .then(
      () => ({data, status: 'credited'}),
      (error: unknown) => ({data, status: 'failed', error}),
    )
}

/** Whatever has the service credit a purchase must also finish it. */
async function settleAgain(purchase: Purchase) {
  const update = await settlePurchase(purchase)
  if (update.status === 'failed') throw update.error
}

/** Gives what came of each purchase that the store has kept so far and that was not credited before. */
export async function settleUnfinished(): Promise<PurchaseUpdate[]> {
  const creditedBefore = new Set(credited)
  const noted = gasAccountService.getGasAccountData('uncreditedPurchases') ?? []
  await store.connect()
  const purchases = await store.unfinishedPurchases()
  for (const {id} of noted) {
    // The store has given the money back.
    if (!purchases.some(purchase => purchase.id === id)) gasAccountService.removeUncreditedPurchase(id)
  }
  const updates = await Promise.all(purchases.map(settlePurchase))
  return updates.filter(({data}) => !creditedBefore.has(data.id))
}
