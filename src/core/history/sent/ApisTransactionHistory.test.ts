/*
 * Checks which nonces are reported as skipped and which pending transactions are handed to a
 * rehearsal. The history and the chain are stubs: the pending groups are given by each test, and
 * the chain reports a count of 5, so nonce 5 is the next to be mined.
 */
import {expect, it, vi} from 'vitest'
import {ApisTransactionHistory} from './ApisTransactionHistory'
import {TransactionGroup} from './TransactionGroup'
import type {TxHistoryRecord} from './txRecords'

const ALICE = '0xalice'

/**
 * The fee is a decimal string and the gas stands under gasLimit, so a rehearsal has to convert the
 * one and rename the other.
 */
function group(nonce: number, changes: Partial<TxHistoryRecord> = {}) {
  const rawTx = {chainId: 1, from: ALICE, nonce: `0x${nonce}`, maxFeePerGas: '255', gasLimit: '0x5208'}
  return new TransactionGroup({
    txs: [{address: ALICE, nonce, chainId: 1, rawTx, createdAt: nonce, isPending: true, ...changes}],
  })
}

function makeApi(pendings: TransactionGroup[]) {
  const watcher = {removeLocalPendingTx: vi.fn(), clearPendingTx: vi.fn(), forgetChain: vi.fn()}
  const requestChain = vi.fn(async () => '0x5')
  const api = new ApisTransactionHistory({
    transactionHistoryService: {
      // The same groups come back for whichever address is asked.
      getList: () => ({pendings, completeds: []}),
      removeLocalPendingTx: vi.fn(),
      clearPendingTransactions: vi.fn(),
      forget: vi.fn(),
    },
    transactionWatcherService: watcher,
    transactionBroadcastWatcherService: watcher,
    requestChain,
  })
  return {api, requestChain}
}

// Between the count of 5 and the highest pending nonce 8, only 6 is taken on chain 1. The 7 on
// chain 56 fills no gap there, so 5 and 7 are missing. The unknown chain returns early, which is
// why a single request is expected.
it('finds the nonces that nothing was sent with', async () => {
  const {api, requestChain} = makeApi([group(8), group(6), group(7, {chainId: 56}), group(1, {chainId: 999_999})])
  expect(await api.getSkipedTxs(ALICE, 999_999)).toEqual([])
  expect(await api.getSkipedTxs(ALICE, 1)).toEqual([5, 7].map(nonce => ({nonce, chainId: 1, address: ALICE})))
  expect(requestChain).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({enum: 'ETH'}), {
    method: 'eth_getTransactionCount',
    params: [ALICE, 'latest'],
  })
})

// The search stops at the tenth gap; walking on to five billion would hang the test.
it('names only the first ten of the nonces that a mistyped one has skipped', async () => {
  const {api} = makeApi([group(5e9)])
  expect((await api.getSkipedTxs(ALICE, 1)).map(({nonce}) => nonce)).toEqual([5, 6, 7, 8, 9, 10, 11, 12, 13, 14])
})

// The bound is strict: nonce 8 itself is left out and 6 remains. The fee 255 becomes 0xff, and the
// absent recipient and value are ignored by toEqual.
it('gives a rehearsal what will be mined before', () => {
  const {api} = makeApi([group(8), group(6)])
  expect(api.getPendingTxs({recommendNonce: '0x8', address: ALICE})).toEqual([
    {from: ALICE, chainId: 1, data: '0x', nonce: '0x6', gasPrice: '0xff', gas: '0x5208'},
  ])
})
