// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {afterAll, beforeAll, expect, it, vi} from 'vitest'
import {addWatchAddress} from '@/core/accounts/apisAddress'
import {useAccounts} from '@/core/accounts/list/useAccounts'
import {FRIEND, SENDER} from '@/core/actions/samples/sampleParties'
import {keyringService, transactionHistoryService} from '@/core/container'
import {startTestCache} from '@/core/database/testCache'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {groupOf, recordOf} from '../detail/testGroup'
import {recentSendsOf} from './recentSends'
import type {TxHistoryRecord} from './txRecords'
import {useRecentSendPendingTx} from './useRecentSendPendingTx'

const NOON = new Date(2026, 5, 15, 12).getTime()
const token = tokenOf('eth')

beforeAll(async () => {
  await startTestCache()
  await keyringService.boot('password')
  await addWatchAddress(SENDER)
  vi.useFakeTimers({now: NOON})
})
afterAll(() => void vi.useRealTimers())

/** The name is both its hash and its recipient. */
function sendOf(name: string, minutesAgo: number, changes: Partial<TxHistoryRecord> = {}) {
  const time = NOON - minutesAgo * 60_000
  const action = {actionData: {send: {to: name, token}}}
  const $ctx = {ga: {source: 'sendToken'}}
  return groupOf({hash: name, action, $ctx, isPending: false, createdAt: time, completedAt: time, ...changes})
}

it('lists the sends of the form by day, and offers only addresses that were paid in the last hour', () => {
  const {markedList, recentHistory} = recentSendsOf([
    sendOf('refused yesterday', 1500, {isSubmitFailed: true, completedAt: undefined}),
    sendOf('too old', 61),
    sendOf('just in time', 59),
    sendOf('of a dapp', 1, {$ctx: undefined}),
    sendOf('cancelled', 1, {action: {actionData: {cancelTx: {nonce: '0x4'}}}}),
    sendOf('failed', 2, {isFailed: true}),
    sendOf('not read as a send', 3, {action: undefined}),
    sendOf('pending', 90, {isPending: true, completedAt: undefined}),
  ])
  expect(markedList.map(({data, isDateStart}) => [data.maxGasTx.hash, isDateStart])).toEqual([
    ['pending', true],
    ['failed', false],
    ['not read as a send', false],
    ['just in time', false],
    ['too old', false],
    ['refused yesterday', true],
  ])
  expect(recentHistory).toEqual([{toAddress: 'just in time', time: NOON / 1000 - 59 * 60}])
})

it('offers the three newest recipients', () => {
  const {recentHistory} = recentSendsOf([4, 1, 3, 2].map(minutes => sendOf(`${minutes}`, minutes)))
  expect(recentHistory.map(({toAddress}) => toAddress)).toEqual(['1', '2', '3'])
})

function recordSend(hash: string) {
  const send = {address: SENDER, from: SENDER, to: FRIEND, chainId: 1, token, amount: 1}
  transactionHistoryService.addSendTxHistory({...send, hash, createdAt: Date.now(), status: 'pending'})
}

async function followPendingSend(hash: string) {
  const {result} = renderQuery(() => ({status: useAccounts().status, ...useRecentSendPendingTx()}), {})
  await pass(100)
  recordSend(hash)
  await pass(3000)
  expect(result.current.localPendingTxData).toMatchObject({hash, status: 'pending'})
  return result
}

it('lets go of a pending send that was dropped', async () => {
  const result = await followPendingSend('0xdropped')
  transactionHistoryService.clearPendingTransactions(SENDER)
  await pass(1000)
  expect(result.current.localPendingTxData).toBeNull()
})

it('follows the pending send to its end, and keeps it until it is cleared or a newer one has ended', async () => {
  const result = await followPendingSend('0xa1')
  transactionHistoryService.completeRecentTxHistory([recordOf()], 1, 'success')
  await pass(1000)
  expect(result.current.localPendingTxData?.status).toBe('success')

  // A fast chain mines it before the form looks again.
  recordSend('0xa2')
  transactionHistoryService.completeRecentTxHistory([recordOf({hash: '0xa2'})], 1, 'success')
  await pass(1000)
  expect(result.current.localPendingTxData).toMatchObject({hash: '0xa2', status: 'success'})
  act(() => result.current.clearLocalPendingTxData())
  await pass(1000)
  expect(result.current.localPendingTxData).toBeNull()
})
