/*
 * Runs the phone's store on a mocked expo-iap, and checks how it sorts failures, refunds and lost
 * connections. The mocks are shared by all tests, and nothing here resets them. A test therefore
 * reads the newest listener from the last recorded call, and sets the answers it needs itself.
 */
import {expect, it, vi} from 'vitest'
import {pretendOs} from '../os'
import {PurchaseCancelled, PurchaseDeferred, store} from './index.native'

/**
 * `vi.mock` is moved above the imports, so its factory can use only what is hoisted along with it.
 */
const iap = vi.hoisted(() => ({
  initConnection: vi.fn(async () => true),
  getAvailablePurchases: vi.fn(),
  requestPurchase: vi.fn(),
  getPendingTransactionsIOS: vi.fn(),
  purchaseUpdatedListener: vi.fn(() => ({remove: vi.fn()})),
  purchaseErrorListener: vi.fn((_: (error: object) => void) => ({remove: vi.fn()})),
  finishTransaction: vi.fn(async () => {}),
}))
// The library's real error mapping and types are spread last, so the store judges error codes by
// them and not by a mock.
vi.mock('expo-iap', async () => ({
  ...iap,
  ...(await import('expo-iap/build/utils/errorMapping')),
  ...(await import('expo-iap/build/types')),
}))

it('tells a purchase that waits for a parent from one that was cancelled and one that failed', async () => {
  const request = {productId: 'gas_account_10', appAccountToken: 'uuid', obfuscatedAccountId: '0xa'}
  // Only the next request fails with this code; the one after it needs its own.
  const after = (code: string) => {
    iap.requestPurchase.mockRejectedValueOnce({code})
    return expect(store.requestPurchase(request)).rejects
  }
  await after('deferred-payment').toBeInstanceOf(PurchaseDeferred)
  await after('user-cancelled').toBeInstanceOf(PurchaseCancelled)
  await after('network-error').toEqual({code: 'network-error'})

  // Google Play may end the request with nothing, and tell the reason by the event alone.
  iap.requestPurchase.mockResolvedValueOnce([])
  // Not awaited yet: the request adds its listeners before it first waits, so the last call below
  // holds the listener of this very request.
  const cancelled = expect(store.requestPurchase(request)).rejects.toBeInstanceOf(PurchaseCancelled)
  iap.purchaseErrorListener.mock.lastCall?.[0]({code: 'user-cancelled'})
  await cancelled
})

it('finishes what the App Store has refunded, and tells of it no more', async () => {
  pretendOs('ios')
  const paid = {transactionId: '1', productId: 'gas_account_10', purchaseState: 'purchased'}
  const refunded = {...paid, transactionId: '2', revocationDateIOS: 1_700_000_000_000}
  iap.getPendingTransactionsIOS.mockResolvedValue([refunded, paid])
  expect(await store.unfinishedPurchases()).toMatchObject([{id: '1'}])
  // Reports to the newest listener: first the one that `onPurchase` added, further down the one
  // that the pending request added.
  const reportBoth = () => {
    const [report] = iap.purchaseUpdatedListener.mock.lastCall as unknown as [(purchase: object) => void]
    report(refunded)
    report(paid)
  }
  const hear = vi.fn()
  store.onPurchase(hear)
  reportBoth()
  expect(hear.mock.calls).toMatchObject([[{id: '1'}]])
  // One finish comes from the unfinished purchases and one from the listener. The paid purchase is
  // left for its receiver to finish.
  expect(iap.finishTransaction.mock.calls).toMatchObject([[{purchase: refunded}], [{purchase: refunded}]])

  // Nor is it the purchase that was just asked for.
  iap.requestPurchase.mockResolvedValueOnce(null)
  const bought = store.requestPurchase({productId: paid.productId, appAccountToken: 'uuid', obfuscatedAccountId: '0xa'})
  reportBoth()
  // The request gave null, so the id comes from the listener: it passes over '2', which is
  // refunded, and takes '1'.
  expect(await bought).toBe('1')
})

it('reaches Google Play again after that has restarted', async () => {
  pretendOs('android')
  let isConnected = false
  iap.initConnection.mockImplementation(async () => {
    isConnected = true
    return true
  })
  iap.getAvailablePurchases.mockImplementation(async () => {
    if (!isConnected) throw new Error('Billing service disconnected')
    return []
  })
  // The connection is dropped at the end of each round, so the second round passes only if
  // `connect` reaches the library again.
  for (const _ of ['first', 'restarted']) {
    await store.connect()
    expect(await store.unfinishedPurchases()).toEqual([])
    isConnected = false
  }
})
