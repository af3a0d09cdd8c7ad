// @vitest-environment happy-dom
import {QueryClientProvider} from '@tanstack/react-query'
import {act, render} from '@testing-library/react'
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
vi.mock('@/ui/toast/toast', () => ({toast: {positions: {}, success: vi.fn(), error: vi.fn()}}))
vi.mock('@/ui/sheets/ControlledSheet2024', () => ({SheetColumn: 'section'}))
vi.mock('./AmountTiles', () => ({AmountTiles: () => null}))
vi.mock('../parts/methodButtons', () => ({
  STORE_TEXTS: {ios: {}, android: {}},
  StoreButton: ({onPress}: {onPress: () => void}) => <button type="button" onClick={onPress} />,
}))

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

it('ends with the purchase that the service credits only after its press has failed: nobody pays again', async () => {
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
  vi.spyOn(openapi, 'confirmIapOrder').mockResolvedValue().mockRejectedValueOnce(new Error('unknown order'))
  const {onDeposit, press} = openSheet('0xa')
  press()
  await pass(100)
  expect(toast.error).toHaveBeenCalledOnce()
  expect(onDeposit).not.toHaveBeenCalled()
  const ofAnotherGasAccount = openSheet('0xb')
  await pass(5000)
  expect(onDeposit).toHaveBeenCalledOnce()
  expect(ofAnotherGasAccount.onDeposit).not.toHaveBeenCalled()
  expect(toast.success).toHaveBeenCalledOnce()

  // A press that is credited at once tells of it only once.
  press()
  await pass(5000)
  expect(onDeposit).toHaveBeenCalledTimes(2)
  expect(toast.success).toHaveBeenCalledTimes(2)
})
