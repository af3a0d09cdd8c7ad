import {types} from 'node:util'
import {getDefaultStore} from 'jotai'
import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {lateEndingsAtom} from '@/core/foundation/lateEndings'
import {newStorage} from '@/core/foundation/storage/testStorage'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {tellUnsent} from '@/core/provider/push/tellUnsent'
import {TransactionHistoryService} from './TransactionHistoryService'
import type {TxOutcome} from './TxReceipts'
import type {RecentSwapTx, TxHistoryRecord} from './txRecords'

const ALICE = '0xAlice'
const key = {address: ALICE, chainId: 1}

let storage = newStorage()
/** What the chain says about a hash. Silence is "not mined". */
let chain: Record<string, 'success' | 'failed' | 'unreachable'>
const cache = {
  updateExpiredTime: vi.fn(async () => {}),
  saveLocalSend: vi.fn(async () => {}),
  insertBuyItem: vi.fn(async () => {}),
  patchSingleToken: vi.fn(async () => {}),
}
const setReportActionTs = vi.fn()

async function getOutcome(_chain: unknown, hashes: readonly string[]): Promise<TxOutcome> {
  const mined = hashes.find(hash => chain[hash] === 'success' || chain[hash] === 'failed')
  if (mined) return {status: 'mined', receipt: {hash: mined, success: chain[mined] === 'success', gasUsed: 21000}}
  return {status: hashes.some(hash => chain[hash] === 'unreachable') ? 'unknown' : 'notMined'}
}

function start(): TransactionHistoryService {
  return new TransactionHistoryService({
    storageAdapter: storage,
    preferenceService: {setReportActionTs},
    openapi: {
      getToken: async (_address, chainId, id) => ({...token, id, chain: chainId, identity: {cex_list: [exchange]}}),
    },
    receipts: {getOutcome},
    cache,
  })
}

const exchange = {id: 'exchange', name: '', site_url: '', logo_url: ''}
const token = tokenOf('eth', {optimized_symbol: 'ETH', price: 2000})

function record(nonce: number, changes: Partial<TxHistoryRecord> = {}): TxHistoryRecord {
  const rawTx = {chainId: 1, from: ALICE, nonce: `0x${nonce.toString(16)}`, gasPrice: '0x3b9aca00'}
  return {
    address: ALICE,
    nonce,
    chainId: 1,
    rawTx,
    createdAt: 1000 + nonce,
    hash: `0x${nonce}`,
    isPending: true,
    ...changes,
  }
}
const atPrice = (gasPrice: string) => ({rawTx: {...record(0).rawTx, gasPrice}})
const noncesOf = (groups: {nonce: number}[]) => groups.map(group => group.nonce)

beforeEach(() => {
  vi.useFakeTimers({now: 1_700_000_000_000})
  vi.clearAllMocks()
  chain = {}
  storage = newStorage()
})
afterEach(() => {
  vi.useRealTimers()
  eventBus.removeAllListeners()
})

describe('records', () => {
  it('start from empty lists where the stored ones are damaged, without duplicates, and survive a restart', () => {
    storage.setItem('txHistory', {transactions: {}, successList: 'x', isNeedFetchTxHistory: null})
    expect(start().getTransactionGroups()).toEqual([])

    storage.setItem('txHistory', {transactions: [record(1), record(1), record(2)]})
    const history = start()
    history.addTx(record(2, {address: ALICE.toUpperCase()}))
    history.addTx(record(3))
    expect(noncesOf(start().getTransactionGroups())).toEqual([1, 2, 3])
  })

  it('keep the 500 newest completed groups and everything that is pending', () => {
    const completed = Array.from({length: 500}, (_, nonce) => record(nonce + 1, {isPending: false, isCompleted: true}))
    const ofUnknownChain = record(0, {chainId: 999_999, hash: '0xunknown'})
    storage.setItem('txHistory', {transactions: [record(0, {address: '0xbob'}), ofUnknownChain, ...completed]})
    const history = start()
    history.addTx(record(501, {isPending: false, isCompleted: true}))
    const kept = noncesOf(history.getTransactionGroups())
    expect(kept).toHaveLength(501)
    expect(kept).toContain(0)
    expect(kept).not.toContain(1)
    expect(history.getChainIds()).toContain(999_999)
  })

  it.each([
    {name: 'the higher price', txs: [atPrice('0x1'), atPrice('30')], decides: 1},
    {
      name: 'an ordinary one before a withdrawn one',
      txs: [{...atPrice('9'), isWithdrawed: true}, atPrice('1')],
      decides: 1,
    },
    {
      name: 'a withdrawn one before one that was never submitted',
      txs: [{isSubmitFailed: true}, {isWithdrawed: true, isSubmitFailed: true}],
      decides: 1,
    },
    {
      name: 'whichever was mined, whatever its price',
      txs: [{...atPrice('1'), isCompleted: true}, atPrice('9')],
      decides: 0,
    },
  ])('of one nonce are judged by $name', ({txs, decides}) => {
    const history = start()
    for (const [index, changes] of txs.entries()) history.addTx(record(5, {...changes, hash: `0x5${index}`}))
    const groups = history.getPendingTxsByNonce(ALICE.toLowerCase(), 1, 5)
    expect(groups.map(group => group.maxGasTx.hash)).toEqual([`0x5${decides}`])
  })

  it('are listed as pending only above the highest completed nonce of their chain', () => {
    const history = start()
    history.addTx(record(3))
    history.addTx(record(4, {isPending: false, isCompleted: true}))
    history.addTx(record(5))
    history.addTx(record(2, {chainId: 56}))
    expect(noncesOf(history.getList(ALICE).pendings)).toEqual([5, 2])
    expect(noncesOf(history.getList(ALICE).completeds)).toEqual([4])
  })

  it('are walked once for any number of addresses, and not through the store, also after a restart', () => {
    storage.setItem('txHistory', {
      transactions: [record(1), record(2, {address: '0xbob'}), record(3, {address: '0xeve'})],
    })
    const history = start()
    expect(types.isProxy(history.getTransactionGroups()[0]?.txs[0])).toBe(false)

    let reads = 0
    const counted = {
      ...record(4),
      get address() {
        reads++
        return ALICE
      },
    }
    history.addTx(counted)
    const readsFor = (addresses: string[]) => {
      reads = 0
      expect(history.getPendingsAddresses(addresses).pendingsLength).toBe(addresses.includes('0xBob') ? 3 : 2)
      return reads
    }
    expect(readsFor(['0xalice', '0xBob', '0xother'])).toBe(readsFor(['0xalice']))
  })

  it('follow what the remote API tells about a transaction that it pushes', () => {
    const history = start()
    history.addTx(record(1, {hash: undefined, reqId: 'one'}))
    history.addTx(record(2, {hash: undefined, reqId: 'two'}))
    const request = {nonce: 1, signed_tx: {from: ALICE, chainId: 1}, push_status: null, is_withdraw: false}
    history.updateTxByTxRequest({...request, id: 'one', tx_id: '', is_finished: true})
    history.updateTxByTxRequest({...request, id: 'two', nonce: 2, tx_id: '0xabc', is_finished: false})
    expect(history.getTransactionGroups()).toMatchObject([
      {isWithdrawed: true, isSubmitFailed: false},
      {isWithdrawed: false, maxGasTx: {hash: '0xabc'}},
    ])
  })
})

it.each([
  {what: "the chain's count, when nothing is pending", next: 7},
  {what: 'one after what is pending', pending: [7, 8], next: 9},
  {what: 'the gap before a nonce that was too high', pending: [7, 1007], next: 8},
  {what: 'not what is only being reviewed', reviewed: '0x9', next: 7},
  {what: 'one after everything that is being pushed', pending: [7], submitted: ['8', '0x9'], next: 10},
  {what: 'one after what was mined, though the node does not know it yet', mined: [8], next: 9},
])('the next nonce is $what', ({pending = [], mined = [], reviewed, submitted = [], next}) => {
  const history = start()
  for (const nonce of pending) history.addTx(record(nonce))
  for (const nonce of mined) history.addTx(record(nonce, {isPending: false, isCompleted: true}))
  const rawTx = {chainId: '0x1', from: ALICE.toLowerCase()}
  for (const nonce of submitted)
    history.updateSigningTx(history.addSigningTx(rawTx), {rawTx: {nonce}, isSubmitted: true})
  // Reviews end with their window. What is on its way does not.
  history.removeAllSigningTx()
  if (reviewed) history.addSigningTx({...rawTx, nonce: reviewed})
  expect(history.getNonceByChain(ALICE, 1, 7)).toBe(next)
})

describe('a mined transaction', () => {
  const fromSendScreen = {
    $ctx: {ga: {source: 'sendToken'}},
    action: {actionData: {send: {to: '0xbob', token}}},
    explain: {native_token: token},
  }

  it('is completed with its costs and told to everybody who waits for it', async () => {
    const history = start()
    const reloaded = vi.fn()
    eventBus.on(EVENTS.RELOAD_TX, reloaded)
    history.addTx(record(1, fromSendScreen))
    chain = {'0x1': 'failed'}
    expect(await history.reloadTx({...key, nonce: 1})).toBe(21000)

    const [group] = history.getTransactionGroups()
    expect(group).toMatchObject({isPending: false, isCompleted: true, isFailed: true})
    expect(group?.maxGasTx).toMatchObject({
      gasUsed: 21000,
      gasTokenSymbol: 'ETH',
      gasTokenCount: 0.000021,
      gasUSDValue: 0.042,
    })
    // A failed one has cost gas too.
    expect(cache.updateExpiredTime).toHaveBeenCalledWith('0xalice')
    expect(history.getSendFailedList()).toEqual(['0xalice-0x1'])
    expect(history.getFailedCount('0xalice')).toBe(1)
    expect(reloaded).toHaveBeenCalledExactlyOnceWith({addressList: [ALICE]})
    await vi.waitFor(() => expect(cache.saveLocalSend).toHaveBeenCalledWith(expect.objectContaining({isFailed: true})))

    expect(history.getIsNeedFetchTxHistory(ALICE)).toBe(false)
    vi.advanceTimersByTime(5000)
    expect([history.getIsNeedFetchTxHistory(ALICE), history.getIsNeedFetchTxHistory(ALICE)]).toEqual([true, false])
  })

  it.each(['0x1', '0x1-faster'])('completes its nonce, be it the first or its speed-up (%s)', async mined => {
    const history = start()
    history.addTx(record(1, atPrice('1')))
    history.addTx(record(1, {...atPrice('9'), hash: '0x1-faster', address: ALICE.toLowerCase()}))
    chain = {[mined]: 'success'}
    await history.reloadTx({...key, nonce: 1})
    expect(start().getList(ALICE)).toMatchObject({pendings: [], completeds: [{maxGasTx: {hash: mined}}]})
  })

  it('completes lower nonces that were mined, and keeps the others: their node may lag behind', async () => {
    const history = start()
    for (const nonce of [1, 2, 3, 4]) history.addTx(record(nonce))
    chain = {'0x1': 'success', '0x3': 'unreachable', '0x4': 'success'}
    await history.reloadTx({...key, nonce: 4})
    const completion = () => history.getTransactionGroups().map(group => group.isCompleted)
    await vi.waitFor(() => expect(completion()).toEqual([true, false, false, true]))
    expect(history.getSucceedCount()).toBe(2)
  })

  it('keeps the payment that it sped up while that is still being pushed: a late refusal must not read as unpaid', async () => {
    const history = start()
    const payment = record(1)
    history.updateSigningTx(history.addSigningTx(payment.rawTx), {isSubmitted: true})
    for (const tx of [payment, record(1, {hash: '0xfast', createdAt: 2000}), record(2)]) history.addTx(tx)
    chain = {'0xfast': 'success', '0x2': 'success'}
    await history.reloadTx({...key, nonce: 1})
    await history.reloadTx({...key, nonce: 2})
    await history.clearBefore({...key, nonce: 2})
    expect(history.removeUnsent('0x1')).toBe(false)
  })

  it('is looked for once more when its receipt is late', async () => {
    const history = start()
    history.addTx(record(1))
    await history.reloadTx({...key, nonce: 1})
    chain = {'0x1': 'success'}
    await vi.advanceTimersByTimeAsync(1000)
    expect(history.getList(ALICE).completeds).toHaveLength(1)
  })

  it('refreshes the balances that it changed', async () => {
    const history = start()
    const balance_change = {
      success: true,
      usd_value_change: 0,
      send_token_list: [token],
      receive_token_list: [],
      send_nft_list: [],
      receive_nft_list: [],
    }
    history.addTx(record(1, {explain: {balance_change}}))
    history.completeTx({...key, nonce: 1, hash: '0x1', gasUsed: 1})
    await vi.waitFor(() =>
      expect(cache.patchSingleToken).toHaveBeenCalledWith(ALICE, {...token, cex_ids: ['exchange']}, expect.any(Number)),
    )
  })
})

describe('recent swaps, sends and bridges', () => {
  const trade = {address: ALICE, hash: '0x1', createdAt: 1, fromToken: token, toToken: token, slippage: 0.01}
  const swap: RecentSwapTx = {...trade, chainId: 1, fromAmount: 1, toAmount: 2, dexId: 'dex', status: 'pending'}

  it('are capped, newest first, and marked when their transaction is mined', () => {
    const history = start()
    for (let createdAt = 0; createdAt <= 200; createdAt++)
      history.addSwapTxHistory({...swap, createdAt, hash: `0x${createdAt}`})
    expect(history.getRecentTxHistory(ALICE, '0x0', 1, 'swap')).toBeUndefined()
    expect(history.getRecentPendingTxHistory('0xalice', 'swap')).toMatchObject({createdAt: 200})

    const {chainId: _, ...bridge} = {...swap, fromChainId: 1, toChainId: 56}
    history.addBridgeTxHistory({...bridge, status: 'pending'})
    history.completeRecentTxHistory([record(1), record(1, {hash: '0x200'})], 1, 'success')
    expect(history.getRecentTxHistory(ALICE, '0x1', 1, 'bridge')?.status).toBe('fromSuccess')
    expect(history.getRecentTxHistory(ALICE, '0x200', 1, 'swap')?.status).toBe('success')
    expect(history.getRecentPendingTxHistory(ALICE, 'swap')).toBeNull()
  })

  it.each([
    {by: 'a speed-up', call: {}, statuses: ['success', 'success', 'fromSuccess'], bought: 1},
    {by: 'a cancellation', call: {to: ALICE, data: '0x'}, statuses: ['failed', 'failed', 'failed'], bought: 0},
    {by: 'another amount', call: {value: '0x0'}, statuses: ['failed', 'failed', 'failed'], bought: 0},
  ])('are $statuses when they were replaced by $by', async ({call, statuses, bought}) => {
    const history = start()
    const {chainId: _, ...bridge} = {...swap, fromChainId: 1, toChainId: 56}
    history.addSendTxHistory({...swap, token, amount: 1, from: ALICE, to: '0xdex'})
    history.addSwapTxHistory({...swap, isFromCopyTrading: true})
    history.addBridgeTxHistory({...bridge, status: 'pending'})
    const rawTx = {...record(1).rawTx, to: '0xDex', value: '0x064', data: '0xABCD'}
    history.addTx(record(1, {rawTx}))
    history.addTx(record(1, {hash: '0x1-new', rawTx: {...rawTx, to: '0xdex', value: '0x64', data: '0xabcd', ...call}}))
    chain = {'0x1-new': 'success'}
    await history.reloadTx({...key, nonce: 1})
    const kinds = ['send', 'swap', 'bridge'] as const
    expect(kinds.map(kind => history.getRecentTxHistory(ALICE, '0x1', 1, kind)?.status)).toEqual(statuses)
    expect(cache.insertBuyItem).toHaveBeenCalledTimes(bought)
  })

  it('are shown under way although the phone was years ahead when the last one ended', () => {
    const history = start()
    history.addSwapTxHistory({...swap, hash: '0xold', status: 'success', createdAt: 2 * Date.now()})
    history.addSwapTxHistory(swap)
    expect(history.getRecentPendingTxHistory(ALICE, 'swap')).toMatchObject({hash: '0x1'})
  })

  it('tell the cache what was bought by copying a trade', () => {
    const history = start()
    history.addSwapTxHistory({...swap, isFromCopyTrading: true, copyTradingExtra: {type: 'Buy'}})
    history.completeRecentTxHistory([record(1)], 1, 'success')
    expect(cache.insertBuyItem).toHaveBeenCalledWith(ALICE, expect.objectContaining({hash: '0x1', amount: 2}))
  })

  it.each([
    {end: 'fail, and are told of,', days: 0, status: 'failed', told: 1},
    {end: 'go after weeks, when they may have been mined themselves,', days: 30, status: undefined, told: 0},
  ])('$end once another wallet seems to have used their nonce', ({days, status, told}) => {
    const store = getDefaultStore()
    store.set(lateEndingsAtom, [])
    const history = start()
    const {chainId: _, ...bridge} = {...swap, fromChainId: 1, toChainId: 56}
    history.addBridgeTxHistory({...bridge, status: 'pending'})
    history.addTx(record(1, {createdAt: Date.now() - days * 24 * 3_600_000}))
    history.dropReplaced({...key, nonce: 1})
    expect(history.getTransactionGroups()).toEqual([])
    expect(history.getRecentTxHistory(ALICE, '0x1', 1, 'bridge')?.status).toBe(status)
    expect(store.get(lateEndingsAtom)).toHaveLength(told)
  })

  it('go with the pending transactions that a person clears, but for bridges', () => {
    const history = start()
    const {chainId: _, ...bridge} = {...swap, fromChainId: 1, toChainId: 56}
    history.addSwapTxHistory(swap)
    history.addBridgeTxHistory({...bridge, status: 'pending'})
    history.addTx(record(1))
    history.clearPendingTransactions('0xalice')
    expect(history.getTransactionGroups()).toEqual([])
    expect(history.getRecentPendingTxHistory(ALICE, 'swap')).toBeNull()
    expect(history.getRecentPendingTxHistory(ALICE, 'bridge')).not.toBeNull()
  })
})

it.each([
  ['is mined', (history: TransactionHistoryService) => history.reloadTx({...key, nonce: 1})],
  ['is given up', (history: TransactionHistoryService) => history.giveUp({...key, nonce: 1})],
  ['is refused when it is sent again', (history: TransactionHistoryService) => history.removeUnsent('0x1')],
])('takes back the word that a payment is not confirmed yet once it %s', async (_, end) => {
  const store = getDefaultStore()
  store.set(lateEndingsAtom, [])
  chain = {'0x1': 'success'}
  const history = start()
  history.addTx(record(1))
  for (const hash of ['0x1', '0x2']) tellUnsent({category: 'Send', error: new MaybeSentError(hash, hash)})
  await end(history)
  expect(store.get(lateEndingsAtom).map(({text}) => text)).toEqual(['0x2'])
})
