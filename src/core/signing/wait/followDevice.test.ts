// @vitest-environment happy-dom
import {act, renderHook, waitFor} from '@testing-library/react'
import {createElement, type PropsWithChildren} from 'react'
import {afterEach, beforeAll, beforeEach, expect, it, vi} from 'vitest'
import {dappService, keyringService, notificationService, transactionHistoryService} from '@/core/container'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {apiLedger} from '@/core/hardware/ledger/apiLedger'
import {LEDGER} from '@/core/hardware/ledger/ledgerKind'
import {LEDGER_ID, resetLedger, untilLedgerAsks} from '@/core/hardware/ledger/testLedger'
import {pushSigned} from '@/core/provider/push/pushSigned'
import {approvalOf, ask, bob, openWallet, SITE} from '@/core/provider/testRequests'
import {simulatedLedger} from '@/platform/ledger/simulatedLedger'
import {OwnApprovalContext} from '../approval/useApproval'
import {handOverRecord} from './handOverRecord'
import {useSigningWait} from './useSigningWait'

vi.mock('@/core/provider/push/pushSigned')

const push = vi.mocked(pushSigned)
const account = {address: '', type: LEDGER.type, brandName: LEDGER.brandName}

beforeAll(async () => {
  await openWallet()
  await apiLedger.setDeviceId(LEDGER_ID)
  account.address = await apiLedger.importAddress(0)
  dappService.addDapp({origin: SITE, isConnected: true, chainId: 'ETH', currentAccount: account})
})
beforeEach(() => {
  resetLedger()
  push.mockReset()
})
afterEach(() => notificationService.clear())

/** Ends when the wait has just set off the signature. */
async function startPayment(value = '0x1') {
  const payment = {from: account.address, to: bob.address, value, chainId: 1}
  const answer = ask('eth_sendTransaction', [payment]).catch(({code}) => code)
  const {signingTxId = ''} = await approvalOf('SignTx')
  transactionHistoryService.updateSigningTx(signingTxId, {explain: {calcSuccess: true}})
  const gas = {nonce: '0x3', gas: '0x5208', gasPrice: '0x12a05f200'}
  notificationService.resolveApproval({...payment, ...gas, signingTxId, ...handOverRecord(account)})
  const approval = await approvalOf('LedgerHardwareWaiting')
  const wrapper = ({children}: PropsWithChildren) => createElement(OwnApprovalContext, {value: approval}, children)
  const {result: wait} = renderHook(() => useSigningWait(LEDGER), {wrapper})
  const reach = (status: string) => waitFor(() => expect(wait.current.progress.status).toBe(status))
  return {answer, wait, reach}
}

async function confirmPayment() {
  const payment = await startPayment()
  await untilLedgerAsks()
  return payment
}

it('may be left until the device has signed, and pays once however often the request is resent', async () => {
  const pushing = new Promise<() => void>(onPush => push.mockImplementation(() => new Promise(onPush)))
  const {answer, wait, reach} = await confirmPayment()
  act(() => void eventBus.emit(EVENTS.TX_SUBMITTING, {signingTxId: 'of another transaction'}))
  expect(wait.current).toMatchObject({mustStay: false, progress: {status: 'WAITING'}})

  const {retry} = wait.current
  const leftTheDevice = new Promise<void>(resolve => simulatedLedger.once('change', resolve))
  expect([retry(), retry()]).toEqual([true, false])
  await leftTheDevice
  await untilLedgerAsks()
  expect(wait.current.progress.status).toBe('WAITING')

  simulatedLedger.answer('approved')
  await reach('SENDING')
  expect(wait.current.mustStay).toBe(true)
  expect(retry()).toBe(false)
  ;(await pushing)()
  await reach('RESOLVED')
  await wait.current.finish()
  expect(await answer).toBe(push.mock.lastCall?.[0].hash)
  expect(push).toHaveBeenCalledOnce()
})

it('drops what the device signs while the person cancels', async () => {
  const {answer} = await confirmPayment()
  simulatedLedger.answer('approved')
  await notificationService.rejectApproval()
  expect(await answer).toBe(4001)
  // By the time that the next payment is on the device, the first would have gone out.
  await confirmPayment()
  expect(push).not.toHaveBeenCalled()
})

it('does not ask the device for a payment that was cancelled on its way there', async () => {
  const sign = vi.spyOn(keyringService, 'signTransaction')
  const {answer} = await startPayment('0x2')
  await notificationService.rejectApproval()
  expect(await answer).toBe(4001)
  await confirmPayment()
  expect(sign.mock.calls.map(([, {value}]) => Number(value))).toEqual([1])
})
