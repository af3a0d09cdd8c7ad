// @vitest-environment happy-dom
import {QueryClientProvider} from '@tanstack/react-query'
import {act, cleanup, render} from '@testing-library/react'
import {expect, it, onTestFinished, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import {recovery} from '@/core/foundation/connectivity/Recovery'
import {makeQueryClient} from '@/core/foundation/query/queryClient'
import {pass} from '@/core/foundation/query/renderQuery'
import {listenToPurchases} from '@/core/gasAccount/purchase/purchaseListener'
import {pretendPaymentAnswer} from '@/platform/purchases'
import {toast} from '@/ui/toast/toast'
import {GasAccountDepositWithPay} from './GasAccountDepositWithPay'

vi.mock('react-native', () => import('react-native-web'))
vi.mock('@react-navigation/native', () => import('@react-navigation/core'))
vi.mock('@/ui/toast/toast', () => ({toast: {positions: {}, success: vi.fn(), info: vi.fn(), error: vi.fn()}}))
// The column becomes a plain `section` element, so the form renders with no real sheet around it.
vi.mock('@/ui/sheets/ControlledSheet2024', () => ({SheetColumn: 'section'}))
vi.mock('./AmountTiles', () => ({AmountTiles: () => null}))
// The store button shrinks to a bare button that ignores `disabled` and `loading`. As the tiles
// render nothing, it is the one button that `getByRole` can find in a sheet.
vi.mock('../parts/methodButtons', () => ({
  STORE_TEXTS: {ios: {}, android: {}},
  StoreButton: ({onPress}: {onPress: () => void}) => <button type="button" onClick={onPress} />,
}))

/**
 * Each call renders into a `main` element of its own with its own query client. Several sheets can
 * thus be open at once, and a query looks only into the one it came from.
 */
function openSheet(gasAccountAddress: string) {
  const onDeposit = vi.fn()
  const {getByRole} = render(
    <QueryClientProvider client={makeQueryClient()}>
      <GasAccountDepositWithPay gasAccountAddress={gasAccountAddress} onDeposit={onDeposit} />
    </QueryClientProvider>,
    {baseElement: document.body.appendChild(document.createElement('main'))},
  )
  return {onDeposit, press: () => act(() => getByRole('button').click())}
}

it('is over with a purchase that the service refuses at first, and again once that is credited: nobody pays twice', async () => {
  // Faked before anything starts, so that timers set from here on run on the fake clock.
  vi.useFakeTimers()
  recovery.start()
  const stop = listenToPurchases()
  onTestFinished(() => {
    stop()
    recovery.stop()
    vi.useRealTimers()
  })
  pretendPaymentAnswer('buy')
  vi.spyOn(openapi, 'createGasAccountPayInfo').mockResolvedValue({account: {uuid: 'uuid'}})
  // The rejection is used up by the first call; later calls resolve.
  vi.spyOn(openapi, 'confirmIapOrder').mockResolvedValue().mockRejectedValueOnce(new Error('unknown order'))
  const {onDeposit, press} = openSheet('0xa')
  press()
  await pass(100)
  // A refused confirmation is told as pending and not as a failure, and it ends the sheet all the
  // same.
  expect(toast.info).toHaveBeenCalledExactlyOnceWith(expect.stringMatching('pending'), expect.anything())
  expect(onDeposit).toHaveBeenCalledOnce()
  // Somebody who has opened the sheet again would take another amount.
  const [openedAgain, ofAnotherGasAccount] = [openSheet('0xa'), openSheet('0xb')]
  // In this time the order is confirmed after all. The new sheet of 0xa ends without a press of
  // its own, while that of 0xb stays, since the credit is for another account.
  await pass(5000)
  expect(openedAgain.onDeposit).toHaveBeenCalledOnce()
  expect(ofAnotherGasAccount.onDeposit).not.toHaveBeenCalled()
  expect(toast.error).not.toHaveBeenCalled()

  // A press that is credited at once tells of it only once.
  vi.mocked(toast.success).mockClear()
  // The earlier sheets of 0xa would still listen for credits, and their toasts would spoil the
  // count below.
  cleanup()
  const next = openSheet('0xa')
  next.press()
  await pass(5000)
  expect(next.onDeposit).toHaveBeenCalledOnce()
  expect(toast.success).toHaveBeenCalledOnce()
})
