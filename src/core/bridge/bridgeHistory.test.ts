// @vitest-environment happy-dom
import {cleanup} from '@testing-library/react'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {transactionHistoryService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {recordOf} from '@/core/history/detail/testGroup'
import {renewAfterDelivery} from '@/core/portfolio/sync/renewAfterDelivery'
import {alice} from '@/core/provider/testRequests'
import {NO_APPROVAL} from '@/core/trade/allowance'
import {useFollowTransfers, usePollBridgePendingNumber} from './bridgeHistory'
import {bridgeOrderOf} from './bridgeOrder'
import {offerOf, QUESTION} from './quotes/testRoutes'

vi.mock('@/core/accounts/scenes/useSceneAccountInfo', () => ({
  useSceneAccountInfo: () => ({finalSceneCurrentAccount: alice}),
}))
vi.mock('@/core/history/sync/syncAddresses')
// Replaced so that the tests can count the renewals, which stand for the moment a transfer is
// taken as arrived.
vi.mock('@/core/portfolio/sync/renewAfterDelivery', () => ({renewAfterDelivery: vi.fn(async () => {})}))

const {record} = bridgeOrderOf(QUESTION, {...offerOf('a', 1), ...NO_APPROVAL, quotedAt: 0})
const readList = vi.spyOn(openapi, 'getBridgeHistoryList')

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

/**
 * Sets the whole answer of the list from now on, replacing the one before. The hash serves as the
 * id of the deposit and as the detail link, and the tokens are those of the record, so an entry
 * differs from the local transfer only where a test wants it to.
 */
function listAs(...listed: [hash: string, status: string][]) {
  const tokens = {from_token: record.fromToken, to_token: record.toToken}
  const actual = {pay_token_amount: 1, receive_token_amount: 1}
  const history_list = listed.map(([hash, status]) => {
    return {...tokens, status, actual, create_at: 0, detail_url: hash, from_tx: {tx_id: hash}}
  })
  readList.mockResolvedValue({history_list, total_cnt: listed.length})
}

it.each([
  {hash: '0x1', remote: 'completed', outcome: 'allSuccess'},
  {hash: '0x2', remote: 'refunded', outcome: 'failed'},
])('a transfer is under way until it is listed as $remote', async ({hash, remote, outcome}) => {
  // Number('0x1') is 1 and Number('0x2') is 2, so the transfer of the second row is later than the
  // one that the first row left in the shared service.
  transactionHistoryService.addBridgeTxHistory({...record, hash, createdAt: Number(hash)})
  // A completed transfer with a foreign hash must not end this one.
  listAs(['0xother', 'completed'])
  const {result} = renderQuery(() => usePollBridgePendingNumber(alice.address), undefined)
  async function statusLater() {
    await pass(11_000)
    await pass(1000)
    return result.current.localPendingTxData?.status
  }
  expect(await statusLater()).toBe('pending')
  // Whoever read that a deposit on its way has failed would pay once more.
  listAs([hash, 'failed'])
  expect(await statusLater()).toBe('pending')

  // The deposit is now confirmed on its own chain. From here the list decides: "pending" keeps the
  // transfer between the chains, and a refund counts as failed.
  transactionHistoryService.completeBridgeTxHistory(hash, 1, 'fromSuccess')
  listAs([hash, 'pending'])
  expect(await statusLater()).toBe('fromSuccess')
  // A list that cannot be read says nothing about the transfer, so the last known status stays.
  readList.mockRejectedValue(new Error('down'))
  expect(await statusLater()).toBe('fromSuccess')
  listAs([hash, remote])
  expect(await statusLater()).toBe(outcome)
})

it('is shown on its way between the chains to whoever opens the form again, also after a faster one', async () => {
  transactionHistoryService.addBridgeTxHistory({...record, status: 'fromSuccess', hash: '0x6', createdAt: Date.now()})
  listAs(['0x6', 'pending'])
  const open = () => renderQuery(() => usePollBridgePendingNumber(alice.address), undefined).result
  const form = open()
  await pass(10)
  expect(form.current.localPendingTxData).toMatchObject({hash: '0x6', status: 'fromSuccess'})

  transactionHistoryService.addBridgeTxHistory({...record, hash: '0x7', createdAt: Date.now()})
  await pass(1000)
  transactionHistoryService.completeBridgeTxHistory('0x7', record.fromChainId, 'allSuccess')
  await pass(1000)
  // The open form stays with the latest transfer, though that one has finished while 0x6 is still
  // under way.
  expect(form.current.localPendingTxData).toMatchObject({hash: '0x7', status: 'allSuccess'})
  // A form opened now passes over the finished 0x7 and takes up the older 0x6.
  const again = open()
  await pass(10)
  expect(again.current.localPendingTxData).toMatchObject({hash: '0x6', status: 'fromSuccess'})
  // 0x6 is still under way and bears the present time, far later than the 3 given to the transfer
  // of the next test, so it must not stay behind.
  for (const hash of ['0x6', '0x7']) transactionHistoryService.removeUnsent(hash)
})

it('follows a deposit that was sped up to its arrival', async () => {
  transactionHistoryService.addBridgeTxHistory({...record, hash: '0x3', createdAt: 3})
  // The two records are made alike but for the hash. The bridge transfer knows only 0x3, which
  // stays listed as pending, so the success expected below can come only through its link with
  // 0xfaster.
  for (const hash of ['0x3', '0xfaster']) transactionHistoryService.addTx(recordOf({address: alice.address, hash}))
  listAs(['0x3', 'pending'], ['0xfaster', 'completed'])
  const {result} = renderQuery(() => usePollBridgePendingNumber(alice.address), undefined)
  await pass(10)
  await pass(1000)
  expect(result.current.localPendingTxData?.status).toBe('allSuccess')
})

it('renews the balances when a transfer arrives after its form was closed, and then asks no more', async () => {
  vi.clearAllMocks()
  const underWay = {...record, status: 'fromSuccess'} as const
  // Dated 1970 and never listed, so it would be asked about for ever if age did not count. The
  // silent minute at the end shows that it keeps no polling alive.
  transactionHistoryService.addBridgeTxHistory({...underWay, hash: '0xforgotten', createdAt: 4})
  transactionHistoryService.addBridgeTxHistory({...underWay, hash: '0x5', createdAt: Date.now()})
  listAs(['0x5', 'pending'])
  // Wrapped to count the drawings: the polling and the arrival must not draw the component again.
  const follow = vi.fn(useFollowTransfers)
  renderQuery(follow, undefined)
  await pass(11_000)
  expect(renewAfterDelivery).not.toHaveBeenCalled()

  listAs(['0x5', 'completed'])
  await pass(11_000)
  expect(renewAfterDelivery).toHaveBeenCalledExactlyOnceWith(alice.address.toLowerCase())
  // Forgets the reads made so far but keeps the answer, so that only reads after the arrival are
  // counted.
  readList.mockClear()
  await pass(60_000)
  expect(readList).not.toHaveBeenCalled()
  expect(follow, 'whoever follows is drawn again').toHaveBeenCalledOnce()
})

it('renews the balances once when its form and the home both see it arrive', async () => {
  vi.clearAllMocks()
  transactionHistoryService.addBridgeTxHistory({...record, status: 'fromSuccess', hash: '0x9', createdAt: Date.now()})
  listAs(['0x9', 'pending'])
  renderQuery(useFollowTransfers, undefined)
  renderQuery(() => usePollBridgePendingNumber(alice.address), undefined)
  await pass(100)
  listAs(['0x9', 'completed'])
  // Well beyond the 11 seconds that are enough for a new read in the tests above, so that both
  // followers have had their chance to see the arrival.
  await pass(30_000)
  expect(renewAfterDelivery).toHaveBeenCalledOnce()
})

it('is not followed any further once its address has left the wallet', async () => {
  vi.clearAllMocks()
  transactionHistoryService.addBridgeTxHistory({...record, status: 'fromSuccess', hash: '0x8', createdAt: Date.now()})
  listAs(['0x8', 'completed'])
  renderQuery(useFollowTransfers, undefined)
  // The first read has begun by now, but its answer, a completed transfer, is handled only when
  // time passes. By then the address is gone, so that answer must renew nothing, and no second
  // read may follow.
  transactionHistoryService.forget({address: alice.address})
  await pass(60_000)
  expect(renewAfterDelivery).not.toHaveBeenCalled()
  expect(readList).toHaveBeenCalledOnce()
})
