import {expect, it, vi} from 'vitest'
import {PurchaseCancelled, PurchaseDeferred, store} from './index.native'

const iap = vi.hoisted(() => ({requestPurchase: vi.fn()}))
vi.mock('expo-iap', async () => ({
  ...iap,
  ...(await import('expo-iap/build/utils/errorMapping')),
  ...(await import('expo-iap/build/types')),
}))

it('tells a purchase that waits for a parent from one that was cancelled and one that failed', async () => {
  const request = {productId: 'gas_account_10', appAccountToken: 'uuid', obfuscatedAccountId: '0xa'}
  const after = (code: string) => {
    iap.requestPurchase.mockRejectedValueOnce({code})
    return expect(store.requestPurchase(request)).rejects
  }
  await after('deferred-payment').toBeInstanceOf(PurchaseDeferred)
  await after('user-cancelled').toBeInstanceOf(PurchaseCancelled)
  await after('network-error').toEqual({code: 'network-error'})
})
