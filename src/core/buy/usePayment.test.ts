// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {afterEach, expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import type {BuyOrder} from '@/core/foundation/api/records/buy'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {usePollBuyPendingNumber} from '@/core/history/buy/buyOrders'
import {orderOf} from '@/core/history/buy/testOrder'
import {useBuy} from './useBuy'
import {usePayment} from './usePayment'

vi.mock('@/core/accounts/scenes/useSceneAccountInfo', () => ({
  // The same address as in `useScreen`, so that the orders looked up belong to the buyer who fills
  // in the form.
  useSceneAccountInfo: () => ({finalSceneCurrentAccount: {address: '0xbuyer'}}),
}))
vi.mock('@/core/history/sync/syncAddresses', () => ({syncSingleAddress: vi.fn()}))
vi.mock('@/core/history/buy/syncBuyOrders', () => ({syncBuyHistory: async () => {}}))

afterEach(() => void vi.useRealTimers())

/** As the screen, whose header counts the pending orders. */
function useScreen() {
  const form = useBuy({address: '0xbuyer', region: 'DE'})
  // The steps of 5000 ms below each wait for one turn of this poll.
  usePollBuyPendingNumber(5000)
  return {form, pay: usePayment(form, 'Buy')}
}

it('keeps what was typed while nothing is paid, and empties the form once an order shows, however late', async () => {
  vi.useFakeTimers()
  // It is there before the payment, so `usePayment` notes its id as the newest and does not take
  // it for the result of the purchase.
  let orders: BuyOrder[] = [orderOf('older')]
  vi.spyOn(openapi, 'getBuyHistory').mockImplementation(async () => ({histories: orders, pagination: {total: 1}}))
  vi.spyOn(openapi, 'getToken').mockResolvedValue(tokenOf('eth'))
  vi.spyOn(openapi, 'getBuyPaymentMethods').mockResolvedValue([])
  vi.spyOn(openapi, 'getBuyWidgetUrl').mockResolvedValue({url: 'https://kiosk.example'})
  const quote = {service_provider: {id: 'kiosk', name: 'Kiosk', logo_url: ''}, token_amount: 1}
  const getQuotes = vi.spyOn(openapi, 'getBuyQuote').mockResolvedValue([quote])

  const {result} = renderQuery(useScreen, undefined)
  act(() => result.current.form.onPayMountChange('30'))
  // Enough for the typing pause of 1000 ms, as the mocked replies take no time.
  await pass(1500)
  await act(() => result.current.pay(new AbortController().signal))
  await pass(1500)
  expect(result.current.form).toMatchObject({amount: '30', activeQuote: quote})
  // Once for the typed amount, and once more because `usePayment` refreshes the quotes when the
  // tab is closed. The question is the same, only the round differs.
  expect(getQuotes).toHaveBeenCalledTimes(2)

  // A refused card has paid nothing either.
  orders = [orderOf('refused', {status: 'failed'}), ...orders]
  // A failed order does not end the attempt, which keeps waiting for one that is newer than
  // `older`.
  await pass(5000)
  expect(result.current.form.amount).toBe('30')

  orders = [orderOf('paid', {status: 'pending'}), ...orders]
  // A pending order is enough. The form is emptied because its amount is still the `30` that was
  // noted when paying.
  await pass(5000)
  expect(result.current.form.amount).toBe('')
  // The next purchase may be of the same amount.
  act(() => result.current.form.onPayMountChange('30'))
  // The attempt was forgotten when the form was emptied, so the order that is still the newest
  // does not empty it a second time.
  await pass(5000)
  expect(result.current.form.amount).toBe('30')
})
