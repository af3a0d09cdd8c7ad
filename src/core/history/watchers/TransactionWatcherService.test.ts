import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest'
import {updateChainStore} from '@/core/foundation/chains/chainRegistry'
import {createTestnetChain} from '@/core/foundation/chains/createTestnetChain'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {newStorage} from '@/core/foundation/storage/testStorage'
import type {TxOutcome} from '../sent/TxReceipts'
import {TransactionBroadcastWatcherService} from './TransactionBroadcastWatcherService'
import {TransactionWatcherService} from './TransactionWatcherService'

const ALICE = '0xAlice'

let storage = newStorage()
let outcomes: Record<string, TxOutcome>
let asked: string[]
/** BSC does not answer about Alice. */
let isSilent: boolean
const history = {
  reloadTx: vi.fn(async () => undefined),
  getMinableHashes: vi.fn((): string[] => []),
  dropReplaced: vi.fn(),
  updateTxByTxRequest: vi.fn(),
}
const completed = vi.fn()

const mined = (hash: string): TxOutcome => ({status: 'mined', receipt: {hash, success: true, gasUsed: 21000}})

function start(watched: string[] = []) {
  const watcher = new TransactionWatcherService({
    storageAdapter: storage,
    transactionHistoryService: history,
    receipts: {
      async getOutcome(chain, hashes) {
        asked.push(`${chain.enum} ${hashes.join(' ')}`)
        if (isSilent && asked.at(-1) === `BSC ${ALICE}-1`) await new Promise(() => {})
        return hashes.map(hash => outcomes[hash]).find(Boolean) ?? {status: 'notMined'}
      },
      areReplaced: async () => false,
    },
  })
  for (const key of watched) {
    const [, nonce = '', ...chain] = key.split('_')
    watcher.addTx(key, {nonce, hash: `${key.split('_')[0]}-${Number(nonce)}`, chain: chain.join('_')})
  }
  return watcher
}
const keysOf = (watcher: TransactionWatcherService) => Object.keys(watcher.store.pendingTx)

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  storage = newStorage()
  outcomes = {}
  asked = []
  isSilent = false
  eventBus.on(EVENTS.TX_COMPLETED, completed)
  const testnet = (id: number) =>
    createTestnetChain({id, name: 'Mine', rpcUrl: '', nativeTokenSymbol: 'M', scanLink: ''})
  updateChainStore({testnetList: [testnet(5), testnet(6)]})
})
afterEach(() => {
  vi.useRealTimers()
  eventBus.removeAllListeners()
})

describe('the receipt watcher', () => {
  it('asks every 5 seconds, the lowest nonce of each chain first, and does not stop', async () => {
    start([`${ALICE}_0x10_ETH`, `${ALICE}_0x2_ETH`, `${ALICE}_3_BSC`]).roll()
    await vi.advanceTimersByTimeAsync(5000)
    expect(asked).toEqual([`BSC ${ALICE}-3`, `ETH ${ALICE}-2`, `ETH ${ALICE}-16`])
    await vi.advanceTimersByTimeAsync(5000)
    expect(asked).toHaveLength(6)
  })

  it('goes on with other chains and senders while one look waits for a silent node', async () => {
    start([`${ALICE}_1_BSC`, `${ALICE}_1_ETH`, '0xbob_1_BSC']).roll()
    outcomes = {[`${ALICE}-1`]: mined(`${ALICE}-1`), '0xbob-1': mined('0xbob-1')}
    isSilent = true
    await vi.advanceTimersByTimeAsync(10_000)
    expect(asked).toEqual([`BSC ${ALICE}-1`, `ETH ${ALICE}-1`, 'BSC 0xbob-1'])
    expect(completed).toHaveBeenCalledTimes(2)
  })

  it('announces a mined nonce once, and lower ones by what became of them', async () => {
    const others = [`${ALICE}_6_ETH`, `${ALICE}_2_BSC`, '0xbob_1_ETH', `${ALICE}_1_CUSTOM_6`]
    const watcher = start([`${ALICE}_3_ETH`, '0xalice_0x4_ETH', `${ALICE}_5_ETH`, `${ALICE}_0x5_ETH`, ...others])
    outcomes = {[`${ALICE}-5`]: mined(`${ALICE}-5`), '0xalice-4': {status: 'unknown'}}
    await watcher._queryList()
    expect(keysOf(watcher)).toEqual([`${ALICE}_3_ETH`, '0xalice_0x4_ETH', ...others])
    expect(completed).toHaveBeenCalledExactlyOnceWith({address: ALICE, hash: `${ALICE}-5`})
    expect(history.reloadTx).toHaveBeenCalledWith(
      {address: ALICE, nonce: 5, chainId: 1},
      0,
      expect.objectContaining({hash: `${ALICE}-5`}),
    )
  })

  it('completes a lower nonce that was mined between two looks', async () => {
    const watcher = start([`${ALICE}_3_ETH`, `${ALICE}_4_ETH`])
    outcomes = {[`${ALICE}-4`]: mined(`${ALICE}-4`)}
    history.reloadTx.mockImplementationOnce(async () => {
      outcomes[`${ALICE}-3`] = mined(`${ALICE}-3`)
    })
    await watcher._queryList()
    expect(completed.mock.calls.map(([event]) => event.hash)).toEqual([`${ALICE}-4`, `${ALICE}-3`])
    expect(keysOf(watcher)).toEqual([])
  })

  it('watches every hash of a nonce: the replaced one may be the one that is mined', async () => {
    const watcher = start([`${ALICE}_1_ETH`])
    history.getMinableHashes.mockReturnValueOnce(['0xfirst', `${ALICE}-1`])
    outcomes = {'0xfirst': mined('0xfirst')}
    await watcher._queryList()
    expect(completed).toHaveBeenCalledWith(expect.objectContaining({hash: '0xfirst'}))
  })

  it('keeps what it watches over a restart, testnets apart, and forgets it on request', () => {
    start([`${ALICE}_0x1_CUSTOM_5`, `${ALICE}_2_CUSTOM_5`, `${ALICE}_1_CUSTOM_6`, '0xbob_1_ETH'])
    const watcher = start()
    watcher.removeLocalPendingTx({address: '0xalice', chainId: 5, nonce: 1})
    expect(keysOf(watcher)).toEqual([`${ALICE}_2_CUSTOM_5`, `${ALICE}_1_CUSTOM_6`, '0xbob_1_ETH'])
    watcher.clearPendingTx('0xALICE')
    expect(keysOf(start())).toEqual(['0xbob_1_ETH'])
    expect(() => watcher.addTx('x', {nonce: '1', hash: '', chain: 'GONE'})).toThrow('chain GONE not found')
  })
})

it('hands a transaction that the remote API pushed to the receipt watcher', async () => {
  const watch = vi.fn()
  const request = {nonce: 7, signed_tx: {from: ALICE, chainId: 1, nonce: '0x7'}, push_status: null, is_withdraw: false}
  const answers = [
    {...request, id: 'pushed', tx_id: '0xabc', is_finished: true},
    {...request, id: 'failed', tx_id: '', push_status: 'failed', is_finished: true},
    {...request, id: 'waits', tx_id: '', is_finished: false},
  ]
  const getTxRequests = vi.fn(async () => answers)
  const watcher = new TransactionBroadcastWatcherService({
    storageAdapter: storage,
    transactionHistoryService: history,
    transactionWatcherService: {watch},
    openapi: {getTxRequests},
    testOpenapi: {getTxRequests: () => Promise.reject(new Error('offline'))},
  })
  for (const {id} of answers) watcher.addTx(id, {reqId: id, address: ALICE, chainId: 1, nonce: '0x7'})
  watcher.addTx('testnet', {reqId: 'testnet', address: ALICE, chainId: 5, nonce: 1})

  await vi.advanceTimersByTimeAsync(5000)
  expect(getTxRequests).toHaveBeenCalledWith(['pushed', 'failed', 'waits'])
  expect(watch).toHaveBeenCalledExactlyOnceWith(ALICE, {nonce: '0x7', hash: '0xabc', chain: 'ETH'})
  expect(history.updateTxByTxRequest.mock.calls.map(([{id}]) => id)).toEqual(['pushed', 'failed'])
  expect(Object.keys(watcher.store.pendingTx)).toEqual(['waits', 'testnet'])
})
