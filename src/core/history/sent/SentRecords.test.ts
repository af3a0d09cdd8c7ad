/*
 * Checks that the stored history of sent transactions survives an app that ends, or a disk that
 * fills up, at any point between two writes. Each test shares one storage among several services,
 * where creating another service stands for the next start of the app. The write guards cut off
 * the first service after a chosen number of writes, and loops move that cut through the whole
 * sequence. What a fresh start reads back is then compared with the expected records.
 */
import {beforeEach, expect, it} from 'vitest'
import {copyOf} from '@/core/foundation/copyOf'
import type {AppStorage} from '@/core/foundation/storage/StorageAdapter'
import {newStorage} from '@/core/foundation/storage/testStorage'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {groupOf, recordOf} from '../detail/testGroup'
import {TransactionHistoryService} from './TransactionHistoryService'
import type {TxHistoryRecord} from './txRecords'

/**
 * Stands in for the cache calls, whose effects these tests do not look at.
 */
const skip = async () => {}
const ended = {isPending: false, isCompleted: true}

let storage: AppStorage
beforeEach(() => {
  storage = newStorage()
})

/**
 * Without an argument it reads the shared storage of the current test, so whatever an earlier
 * service wrote is there again.
 */
function start(storageAdapter = storage) {
  return new TransactionHistoryService({
    storageAdapter,
    preferenceService: {setReportActionTs: () => {}},
    openapi: {getToken: async () => tokenOf('eth')},
    receipts: {getOutcome: async () => ({status: 'notMined'})},
    cache: {updateExpiredTime: skip, saveLocalSend: skip, insertBuyItem: skip, patchSingleToken: skip},
  })
}

/** The storage, with the guard before each write. */
function withWrites(guard: (write: () => void) => void): AppStorage {
  // Arguments are bound before the guard runs, so a guard can let the write happen, drop it or
  // throw without knowing what is written. Reads and clearAll pass unguarded.
  const guarded =
    <Args extends unknown[]>(write: (...args: Args) => void) =>
    (...args: Args) =>
      guard(() => write(...args))
  return {...storage, setItem: guarded(storage.setItem), removeItem: guarded(storage.removeItem)}
}

/** The app ends after so many writes: nothing that it still does reaches the file. */
function endingAfter(writes: number): AppStorage {
  // With 2, the first two writes reach the storage and later ones vanish without an error, so the
  // service carries on in memory as if they had succeeded.
  let left = writes
  return withWrites(write => void (left-- > 0 && write()))
}

/**
 * One line for each record, such as "3 0xb1 true": creation time, hash and whether it is pending.
 * Records of one group are joined by a comma, which shows the grouping too.
 */
const stateOf = ({hash, isPending, createdAt}: TxHistoryRecord) => `${createdAt} ${hash} ${isPending}`
const statesIn = (history: TransactionHistoryService) =>
  history.getTransactionGroups().map(({txs}) => txs.map(stateOf).join())

/** As versions until 2026 stored it: all lists in one text, and within a cancellation what it replaced. */
function storeOlderWallet() {
  // The same record appears on its own and inside the cancellation that replaced it. With the
  // completed record listed twice and one that has a reqId but no hash, this covers duplicates,
  // nesting and a missing key.
  const first = recordOf({nonce: 5, hash: '0xb1', createdAt: 3})
  const cancellation = {actionData: {cancelTx: {}}, requiredData: {pendingTxs: [groupOf(first)]}}
  const trade = {address: first.address, createdAt: 2, fromToken: tokenOf('eth'), toToken: tokenOf('dai')}
  const amounts = {slippage: 0.01, fromAmount: 1, toAmount: 2, dexId: 'dex'}
  storage.setItem('txHistory', {
    transactions: [
      recordOf({...ended, createdAt: 2}),
      recordOf({...ended, createdAt: 2}),
      first,
      recordOf({nonce: 5, hash: '0xb2', createdAt: 4, action: cancellation}),
      recordOf({nonce: 6, hash: undefined, reqId: 'held', createdAt: 5}),
    ],
    swapTxHistory: [{...trade, ...amounts, hash: '0xa1', chainId: 1, status: 'success'}],
    sendTxHistory: [{...trade, token: tokenOf('eth'), hash: '0xb1', chainId: 1, status: 'pending'}],
    bridgeTxHistory: [{...trade, ...amounts, hash: '0xb1', fromChainId: 1, toChainId: 56, status: 'pending'}],
    successList: ['0xa-0xa1'],
  })
}

it('moves the lists of an older version into their entries, whenever the app ends meanwhile', () => {
  storeOlderWallet()
  // Kept as a copy, because every round clears the storage and has to begin from the same old
  // text.
  const older = copyOf(storage.getItem<object>('txHistory'))
  for (let writes = 0; writes < 9; writes++) {
    storage.clearAll()
    storage.setItem('txHistory', older)
    start(endingAfter(writes))
    // The first start may have stopped halfway; this one has no limit and must finish the move
    // from whatever mix of old and new entries it finds.
    const history = start()
    expect(statesIn(history)).toEqual(['2 0xa1 false', '3 0xb1 true,4 0xb2 true', '5 undefined true'])
    // The held transaction has nonce 6, so the next one is 7 although the chain's own count is
    // given as 5.
    expect(history.getNonceByChain(recordOf().address, 1, 5)).toBe(7)
    const hashes = {swap: '0xa1', send: '0xb1', bridge: '0xb1'} as const
    const recents = (['swap', 'send', 'bridge'] as const).map(kind =>
      history.getRecentTxHistory(recordOf().address, hashes[kind], 1, kind),
    )
    expect(recents.map(entry => entry?.status)).toEqual(['success', 'pending', 'pending'])
    expect(history.getSucceedList()).toEqual(['0xa-0xa1'])
    expect(storage.getItem('txHistory')).not.toHaveProperty('transactions')
    // Read once more from the storage, to show that the result was written and not just held in
    // memory.
    expect(statesIn(start())).toEqual(statesIn(history))
  }
})

it('starts on a disk that is full, and does not bring back what was cleared since', async () => {
  for (let writes = 0; writes < 9; writes++) {
    storage.clearAll()
    storeOlderWallet()
    let left = writes
    // The guard reads left at each write, so the test can give the disk room again later by
    // raising it.
    const history = start(
      withWrites(write => {
        if (left-- <= 0) throw new Error('The disk is full')
        write()
      }),
    )
    // Two pending groups and one completed are there even when not a single write went through.
    expect(statesIn(history)).toHaveLength(3)
    // This may still meet the full disk, so the removal itself can fail to be stored at first.
    history.clearPendingTransactions(recordOf().address)
    left = Number.POSITIVE_INFINITY
    history.addTx(recordOf({nonce: 5, hash: '0xc1', createdAt: 6}))
    // The end of the turn writes what changes with each look.
    await null
    // The cleared nonces 5 and 6 must stay gone, though their old records may have been on the
    // disk when the clearing failed. Only the completed record and the new one with nonce 5
    // remain.
    expect(statesIn(start())).toEqual(['2 0xa1 false', '6 0xc1 true'])
  }
})

it('loses and doubles nothing when the app ends while a payment is completed', async () => {
  const {address, chainId, nonce, hash = ''} = recordOf()
  const receipt = {hash, success: true, gasUsed: 1}
  const send = {address, hash, chainId, createdAt: 1, status: 'pending', from: address, to: address, amount: 1} as const
  for (let writes = 0; writes < 6; writes++) {
    storage.clearAll()
    start().addTx(recordOf())
    start().addSendTxHistory({...send, token: tokenOf('eth')})
    // The receipt is passed in, as the stub for receipts only ever says notMined.
    await start(endingAfter(writes)).reloadTx({address, chainId, nonce}, false, receipt)
    // Wherever the cut falls, there is one group: the record is neither lost between its pending
    // and ended places nor shown in both.
    expect(statesIn(start())).toHaveLength(1)

    // The next start finds it mined again.
    const history = start()
    // Completing it a second time has to repair a half-finished first attempt and change nothing
    // after a finished one.
    await history.reloadTx({address, chainId, nonce}, false, receipt)
    expect(statesIn(start())).toEqual(['1 0xa1 false'])
    expect(history.getRecentTxHistory(address, hash, chainId, 'send')?.status).toBe('success')
  }
})

// The first two records share a nonce, one ended and one still marked pending. The ended one
// decides that nonce, so only nonce 5 is left to follow.
it('reads only what is pending at a start, and leaves out a nonce that was decided', () => {
  const history = start()
  history.addTx(recordOf(ended))
  history.addTx(recordOf({hash: '0xa2'}))
  history.addTx(recordOf({nonce: 5, hash: '0xb1'}))
  const read: string[] = []
  const getItem: AppStorage['getItem'] = key => {
    read.push(key)
    return storage.getItem(key)
  }
  expect(start({...storage, getItem}).getUndecidedGroups()).toMatchObject([{nonce: 5}])
  // The ended records must not even be opened, so the decision has to be known from what is read
  // for pending ones.
  expect(read.filter(key => key.includes('ended'))).toEqual([])
})
