import {getDefaultStore} from 'jotai'
import {createPublicClient, createWalletClient, type Hex, http, keccak256, parseGwei} from 'viem'
import {generatePrivateKey, privateKeyToAccount} from 'viem/accounts'
import {mainnet} from 'viem/chains'
import {afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, onTestFinished, vi} from 'vitest'
import {CustomRPCService} from '@/core/chains/CustomRPCService'
import {CustomTestnetService} from '@/core/chains/CustomTestnetService'
import {makeRequestChain} from '@/core/chains/requestChain'
import {OpenApiService} from '@/core/foundation/api/OpenApiService'
import {SignApiPlugin} from '@/core/foundation/api/SignApiPlugin'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import {lateEndingsAtom} from '@/core/foundation/lateEndings'
import {newStorage} from '@/core/foundation/storage/testStorage'
import {LocalNetworkControl} from '../../../../local-network/control/LocalNetworkControl'
import {type LocalNetwork, startLocalNetwork} from '../../../../local-network/startLocalNetwork'
import {TransactionHistoryService} from '../sent/TransactionHistoryService'
import {TxReceipts} from '../sent/TxReceipts'
import {syncPendingTxs} from './syncPendingTxs'
import {TransactionWatcherService} from './TransactionWatcherService'
import {makeWatchKey} from './watchKey'

let network: LocalNetwork
let control: LocalNetworkControl
let openapi: OpenApiService

beforeAll(async () => {
  network = await startLocalNetwork({port: 0})
  control = new LocalNetworkControl(network.apiUrl)
  openapi = new OpenApiService({store: {host: network.apiUrl}, plugin: SignApiPlugin})
  openapi.initSync()
})
afterAll(() => network.stop())

let storageAdapter = newStorage()
let account = privateKeyToAccount(generatePrivateKey())
const completed = vi.fn()

beforeEach(async () => {
  completed.mockClear()
  eventBus.on(EVENTS.TX_COMPLETED, completed)
  storageAdapter = newStorage()
  account = privateKeyToAccount(generatePrivateKey())
  await control.fund({address: account.address, amount: 10n ** 18n})
  await control.setMining(false)
})
afterEach(async () => {
  eventBus.removeAllListeners()
  await control.setMining(true)
})

/** The services as the next start of the app finds them. */
function start() {
  const customRPCService = new CustomRPCService({storageAdapter, openapi})
  const customTestnetService = new CustomTestnetService({storageAdapter})
  const receipts = new TxReceipts({requestChain: makeRequestChain({customRPCService, customTestnetService})})
  const preferenceService = {setReportActionTs: () => {}}
  const skip = async () => {}
  const cache = {updateExpiredTime: skip, saveLocalSend: skip, insertBuyItem: skip, patchSingleToken: skip}
  const history = new TransactionHistoryService({storageAdapter, openapi, preferenceService, receipts, cache})
  const watcher = new TransactionWatcherService({storageAdapter, transactionHistoryService: history, receipts})
  syncPendingTxs(history, watcher)
  return {history, watcher}
}

/** Signs a payment and records it, as the wallet does after a push. One that is lost never reaches the chain. */
async function push(
  {history, watcher}: ReturnType<typeof start>,
  {nonce = 0, gwei = 5, isLost = false, isRecorded = true} = {},
): Promise<Hex> {
  const chain = {...mainnet, rpcUrls: {default: {http: [network.rpcUrls[1] ?? '']}}}
  const client = createWalletClient({account, chain, transport: http()})
  const maxFeePerGas = parseGwei(String(gwei))
  const payment = {
    to: account.address,
    value: 1n,
    gas: 21_000n,
    nonce,
    maxFeePerGas,
    maxPriorityFeePerGas: maxFeePerGas,
  }
  const serializedTransaction = await client.signTransaction(payment)
  const hash = keccak256(serializedTransaction)
  if (!isLost) await client.sendRawTransaction({serializedTransaction})
  if (!isRecorded) return hash

  const rawTx = {chainId: 1, from: account.address, nonce: `0x${nonce}`, maxFeePerGas: `0x${maxFeePerGas.toString(16)}`}
  history.addTx({address: account.address, nonce, chainId: 1, rawTx, createdAt: Date.now(), hash, isPending: true})
  watcher.addTx(makeWatchKey(account.address, rawTx.nonce, 'ETH'), {nonce: rawTx.nonce, hash, chain: 'ETH'})
  return hash
}

/** Lets the node mine again, and waits until the chain shows the account's payments. */
async function mineUntilNonce(nonce: number) {
  await control.setMining(true)
  const node = createPublicClient({transport: http(network.rpcUrls[1])})
  await vi.waitFor(async () => expect(await node.getTransactionCount({address: account.address})).toBe(nonce))
}

it.each([
  {what: 'a transaction', speedUp: undefined, mined: 0},
  {what: 'its speed-up', speedUp: {gwei: 9}, mined: 1},
  {what: 'the original although it was sped up', speedUp: {gwei: 9, isLost: true}, mined: 0},
])('follows $what until it is mined, over a restart', async ({speedUp, mined}) => {
  const before = start()
  const hashes = [await push(before)]
  if (speedUp) hashes.push(await push(before, speedUp))
  await before.watcher._queryList()
  expect(before.history.getList(account.address).pendings).toHaveLength(1)

  const after = start()
  await mineUntilNonce(1)
  await after.watcher._queryList()
  expect(completed).toHaveBeenCalledExactlyOnceWith({address: account.address, hash: hashes[mined]})
  expect(after.history.getList(account.address)).toMatchObject({
    pendings: [],
    completeds: [{isFailed: false, maxGasTx: {hash: hashes[mined], gasUsed: 21_000}}],
  })
  expect(after.watcher.store.pendingTx).toEqual({})
  expect(start().watcher.store.pendingTx).toEqual({})
})

it('completes every payment of a row, and loses none while the chain does not answer', async () => {
  const services = start()
  for (const nonce of [0, 1, 2]) await push(services, {nonce})
  await mineUntilNonce(3)
  await control.answer({path: '*', rpcMethod: 'eth_getTransactionReceipt', status: 500, times: 4})
  for (let pass = 0; pass < 4; pass++) await services.watcher._queryList()
  await vi.waitFor(() => expect(services.history.getList(account.address).completeds).toHaveLength(3))
  expect(completed).toHaveBeenCalledTimes(3)
  expect(services.history.getSucceedCount()).toBe(3)
})

describe('a payment whose nonce was used, but whose receipt does not come', () => {
  async function look({watcher}: ReturnType<typeof start>, times: number) {
    for (let look = 0; look < times; look++) await watcher._queryList()
  }

  it('is completed when the node has only lagged behind, also if the phone sleeps between two looks', async () => {
    const services = start()
    const hash = await push(services)
    await mineUntilNonce(1)
    await control.answer({path: '*', rpcMethod: 'eth_getTransactionReceipt', body: {result: null}})
    await look(services, 1)
    vi.useFakeTimers({toFake: ['Date'], now: Date.now() + 3_600_000})
    onTestFinished(() => void vi.useRealTimers())
    await look(services, 10)
    await control.answerAsUsual()
    await look(services, 1)
    expect(services.history.getList(account.address).completeds).toMatchObject([{maxGasTx: {hash}}])
  })

  it('stays while the chain still holds it, which some nodes count as mined', async () => {
    const services = start()
    await push(services)
    await control.answer({path: '*', rpcMethod: 'eth_getTransactionCount', body: {result: '0x1'}})
    await look(services, 20)
    await control.answerAsUsual()
    expect(services.history.getList(account.address).pendings).toHaveLength(1)
  })

  it('is completed however long the nodes lag behind the remote API, which has counted it', async () => {
    const services = start()
    const hash = await push(services)
    await mineUntilNonce(1)
    const node = {path: '/rpc/1'}
    await control.answer({...node, rpcMethod: 'eth_getTransactionCount', body: {result: '0x0'}})
    for (const rpcMethod of ['eth_getTransactionReceipt', 'eth_getTransactionByHash'])
      await control.answer({...node, rpcMethod, body: {result: null}})
    await look(services, 20)
    await control.answerAsUsual()
    await look(services, 1)
    expect(services.history.getList(account.address).completeds).toMatchObject([{maxGasTx: {hash}}])
  })

  it('goes after a minute: another wallet with the same key has replaced it', async () => {
    const services = start()
    await push(services, {isLost: true})
    await push(services, {gwei: 9, isRecorded: false})
    await mineUntilNonce(1)
    await look(services, 11)
    expect(services.history.getList(account.address).pendings).toHaveLength(1)
    await look(services, 1)
    expect(services.history.getTransactionGroups()).toEqual([])
    expect(services.watcher.store.pendingTx).toEqual({})
    expect(getDefaultStore().get(lateEndingsAtom)).toMatchObject([{text: expect.stringContaining('in its place')}])
  })
})
