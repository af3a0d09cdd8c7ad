import {getDefaultStore} from 'jotai'
import {createPublicClient, formatEther, type Hash, http, numberToHex, parseEther} from 'viem'
import {afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, onTestFinished, vi} from 'vitest'
import {
  customRPCService,
  gasAccountService,
  keyringService,
  transactionHistoryService,
  transactionWatcherService,
} from '@/core/container'
import {HttpError} from '@/core/foundation/api/fetchBody'
import {openapi} from '@/core/foundation/api/openapi'
import type {ApiTx, PreExecResult} from '@/core/foundation/api/records/transactions'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {mockBatchRevokeAtom} from '@/core/foundation/config/mockBatchRevoke'
import {lateEndingsAtom} from '@/core/foundation/lateEndings'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {prepareTx} from '@/core/gas/draft/prepareTx'
import {type GasChange, toGasChange} from '@/core/gas/fees'
import {readTxParams} from '@/core/gas/normalizeTxParams'
import {afterTopUpGasAccount} from '@/core/gasAccount/deposit/topUpGasAccount'
import {KEYRING_TYPE} from '@/core/keyring/keyringTypes'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import type {PaymentKind} from '@/core/provider/push/paymentKinds'
import {alice, bob, openWallet} from '@/core/provider/testRequests'
import {WrapTokenAddressMap} from '@/core/swap/whitelists'
import {LocalNetworkControl} from '../../../../local-network/control/LocalNetworkControl'
import {approveDollars, transferDollars} from '../../../../local-network/dapps/pages/buttons/calls'
import type {LocalNetwork} from '../../../../local-network/startLocalNetwork'
import {startNetworkForApp} from '../../../../local-network/testing/startNetworkForApp'
import {StillPendingError} from '../send/FailedCode'
import {type SendTransactionOptions, sendTransaction} from '../send/sendTransaction'
import {MiniApprovalTask} from './MiniApprovalTask'
import type {ShownOutcome} from './shownOutcome'
import {
  checkBatch,
  type SimulatedBatch,
  simulateBatch,
  summedCost,
  summedCostText,
  txsToSign,
  withWishedGas,
} from './simulatedBatch'

// The pauses between two looks for a transaction.
vi.mock('@/core/foundation/sleep', () => ({sleep: async () => {}}))

const build = vi.hoisted(() => ({isInternal: false}))
vi.mock('@/core/foundation/config/buildFlags', async real => ({
  ...(await real()),
  get isNonPublicProductionEnv() {
    return build.isInternal
  },
  get isSelfhostRegPkg() {
    return build.isInternal
  },
}))

const ALICE = '0xf39fd6e51aad88f6f4ce6ab8827279cfffb92266'
const BOB = '0x70997970c51812dc3a010c7d01b50e0d17dc79c8'
const FRIEND = '0x00000000000000000000000000000000000f00d5'

let network: LocalNetwork
let control: LocalNetworkControl
let firstNonce: number
const node = () => createPublicClient({transport: http(network.rpcUrls[1])})
const realSubmit = openapi.submitTxV2
const realPreExec = openapi.preExecTx
const preExec = vi.spyOn(openapi, 'preExecTx')
const submit = vi.spyOn(openapi, 'submitTxV2')

beforeAll(async () => {
  network = await startNetworkForApp()
  control = new LocalNetworkControl(network.apiUrl)
  await openWallet()
  await control.fund({address: ALICE, amount: parseEther('10')})
  await control.fund({address: BOB, amount: 1n})
})
afterAll(() => network.stop())
beforeEach(async () => {
  submit.mockReset().mockImplementation(realSubmit)
  preExec.mockReset().mockImplementation(realPreExec)
  firstNonce = await node().getTransactionCount({address: ALICE})
})
afterEach(async () => {
  vi.useRealTimers()
  await control.answerAsUsual()
  await control.setMining(true)
  transactionHistoryService.removeList(alice.address)
  transactionWatcherService.clearPendingTx(alice.address)
})

const own = (call: Partial<ApiTx>, from = alice.address): ApiTx => ({chainId: 1, from, ...call})
const payment = (wei: bigint) => own({to: FRIEND, value: numberToHex(wei)})
const THREE = [payment(1n), payment(2n), payment(3n)]

/** A form that tells of all coins that go. */
function shownFor(txs: ApiTx[]): ShownOutcome {
  const wei = txs.reduce((sum, {value = 0}) => sum + BigInt(value), 0n)
  return {pays: {tokenId: 'eth', amount: formatEther(wei)}}
}

async function simulate(txs: ApiTx[], chainEnum = CHAINS.ETH.enum, shown = shownFor(txs)) {
  const first = await prepareTx({request: readTxParams(txs[0]), chain: CHAINS.ETH, account: alice})
  return simulateBatch({...first, chain: {...first.chain, enum: chainEnum}}, {txs, account: alice, shown})
}

function alterSimulations(change: (real: PreExecResult) => Partial<PreExecResult>) {
  preExec.mockImplementation(query => realPreExec(query).then(real => ({...real, ...change(real)})))
}

function start(batch: SimulatedBatch, onRecorded?: (hash: string) => void, account = alice) {
  const task = new MiniApprovalTask(undefined, onRecorded)
  // Some of them fail before the test looks.
  task.outcome.catch(() => {})
  task.start(itemsOf(batch, account))
  return task
}

function itemsOf(batch: SimulatedBatch, account = alice) {
  return txsToSign(batch).map(signed => ({...signed, calcSuccess: true, delivery: {}, account}))
}

/** What a form knows of its payment. */
const SEND = {address: ALICE, from: ALICE, to: FRIEND, chainId: 1, token: tokenOf('eth'), amount: 1, createdAt: 1}
const keepSend = (hash: string) => transactionHistoryService.addSendTxHistory({...SEND, hash, status: 'pending'})
const findSend = (hash: string) => transactionHistoryService.getRecentTxHistory(ALICE, hash, 1, 'send')

const failureOf = (task: MiniApprovalTask) =>
  vi.waitFor(() => getDefaultStore().get(task.progressAtom).error ?? expect.unreachable('no failure yet'), 10_000)

/** The transactions as the chain has mined them. */
async function mined(task: MiniApprovalTask) {
  const hashes = (await task.outcome).map(({txHash}) => txHash as Hash)
  for (const hash of hashes) await node().waitForTransactionReceipt({hash, pollingInterval: 20})
  const txs = await Promise.all(hashes.map(hash => node().getTransaction({hash})))
  return txs.map(tx => ({place: tx.nonce - firstNonce, value: tx.value, price: tx.maxFeePerGas ?? tx.gasPrice}))
}

const pay = (tx: ApiTx) =>
  sendTransaction({tx, shown: shownFor([tx]), chainServerId: 'eth', account: alice, waitCompleted: false})
const sentCount = async () => (await node().getTransactionCount({address: ALICE, blockTag: 'pending'})) - firstNonce
const refuse = (message: string) => () => Promise.reject(new Error(message))
const secondPush = (push: typeof realSubmit) => submit.mockImplementationOnce(realSubmit).mockImplementationOnce(push)

describe('the simulation of a batch', () => {
  it('runs each transaction on top of those before it, with one running balance', async () => {
    const balance = await node().getBalance({address: ALICE})
    const batch = await simulate([payment(balance / 2n), payment(balance / 2n)])

    const asked = preExec.mock.calls.map(([{tx, pending_tx_list = []}]) =>
      [...pending_tx_list, tx].map(t => Number(t.nonce)),
    )
    expect(asked).toEqual([[firstNonce], [firstNonce, firstNonce + 1]])
    expect(checkBatch(batch.slice(0, 1))).toEqual([])
    expect(checkBatch(batch)).toMatchObject([{code: 3001}])
  })

  it('fails when one of them would revert', async () => {
    await expect(simulate([payment(1n), own(transferDollars(BOB, 1n))])).rejects.toThrow('Pre exec failed')
  })

  it('fails when it cannot tell what would leave the wallet', async () => {
    alterSimulations(real => ({balance_change: {...real.balance_change, success: false}}))
    await expect(simulate(THREE)).rejects.toThrow('Pre exec failed')
  })

  it('fails when they would take more together than the form has shown', async () => {
    const paying = (amount: string) => simulate(THREE, undefined, {pays: {tokenId: 'eth', amount}})
    expect(await paying('0.000000000000000006')).toHaveLength(3)
    await expect(paying('0.000000000000000005')).rejects.toThrow('something else than the form shows')
  })

  it('tells the cost in coins when the coin has no price', async () => {
    expect(summedCostText(await simulate(THREE), 1e10)).toMatch(/^\$[1-9]/)
    await control.answer({path: '/v1/user/token', change: {price: 0}})
    alterSimulations(real => ({native_token: {...real.native_token, price: 0}}))
    expect(summedCostText(await simulate(THREE), 1e10)).toBe('0.00063 ETH')
  })

  it('takes a chosen level at its present price, and a custom price as it is', async () => {
    const [first] = (await simulate([payment(1n)])).map(({draft}) => draft)
    if (!first) return expect.unreachable()
    const priceOf = (gas: GasChange) => withWishedGas(first, gas).selectedGas.price
    const levelAt = (level: string, price: number) => toGasChange({...first.selectedGas, level, price})

    const fast = first.gasList.find(({level}) => level === 'fast')?.price
    expect(priceOf(levelAt('fast', 1))).toBe(fast)
    expect(priceOf(levelAt('custom', 12.5e9))).toBe(12.5e9)
  })

  it('counts the fee of a rollup for each transaction, in the cost and against the balance', async () => {
    const fee = ((await node().getBalance({address: ALICE})) * 2n) / 5n
    const realCall = customRPCService.defaultEthRPC.bind(customRPCService)
    const rpc = vi.spyOn(customRPCService, 'defaultEthRPC')
    rpc.mockImplementation(call => (call.chainServerId === 'op' ? Promise.resolve(numberToHex(fee)) : realCall(call)))
    const batch = await simulate(THREE, 'OP').finally(() => rpc.mockRestore())

    expect(summedCost(batch, 0).gasCostAmount.shiftedBy(18).toFixed()).toBe(String(fee * 3n))
    expect(checkBatch(batch)).toMatchObject([{code: 3001}])
  })
})

describe('a run', () => {
  it('gives a payment the gas that its receiver needs, although a node took that for no contract', async () => {
    const toContract = own({to: WrapTokenAddressMap.ETH, value: '0x1', gas: numberToHex(21_000)})
    const [result] = await start(await simulate([toContract])).outcome
    const hash = result?.txHash as Hash
    const receipt = await node().waitForTransactionReceipt({hash, pollingInterval: 20})
    expect(receipt.status).toBe('success')
  })

  it('skips what was sent when it is retried, and raises the price of the rest each time', async () => {
    secondPush(refuse('transaction underpriced')).mockImplementationOnce(refuse('transaction underpriced'))
    const task = start(await simulate(THREE))
    await failureOf(task)
    task.retry()
    task.retry()
    await failureOf(task)
    task.retry()

    const txs = await mined(task)
    const plus30 = (price: bigint) => BigInt(Math.round((Number(price) * 13) / 10))
    const raised = plus30(plus30(txs[0]?.price ?? 0n))
    expect(txs).toMatchObject([
      {place: 0, value: 1n},
      {place: 1, value: 2n, price: raised},
      {place: 2, value: 3n, price: raised},
    ])
    expect(await sentCount()).toBe(3)
  })

  it('has its payment recorded before the push, and forgets a try that never went out', async () => {
    const record = vi.fn(keepSend)
    const isKept = () => record.mock.calls.map(([hash]) => findSend(hash) !== undefined)
    let keptAtPush: boolean[] = []
    secondPush(async () => {
      keptAtPush = isKept()
      throw new Error('transaction underpriced')
    })
    const task = start(await simulate(THREE.slice(0, 2)), record)
    await failureOf(task)
    expect([keptAtPush, isKept()]).toEqual([[true], [false]])
    task.retry()
    await task.outcome
    expect(isKept()).toEqual([false, true])
  })

  it('goes on with consecutive nonces after another wallet has used one', async () => {
    const batch = await simulate(THREE)
    await pay(payment(9n))
    await vi.waitFor(async () => expect(await node().getTransactionCount({address: ALICE})).toBe(firstNonce + 1))
    transactionHistoryService.removeList(alice.address)

    const task = start(batch)
    expect(await failureOf(task)).toMatchObject({retryUpdateType: 'nonce'})
    task.retry()
    expect((await mined(task)).map(({place}) => place)).toEqual([1, 2, 3])
  })

  it('does not pay beside the payment that a retry was to cancel, when that is mined first', async () => {
    const batch = await simulate(THREE)
    await pay(payment(9n))
    await vi.waitFor(async () => expect(await node().getTransactionCount({address: ALICE})).toBe(firstNonce + 1))
    transactionHistoryService.removeList(alice.address)

    submit.mockImplementationOnce(refuse('replacement transaction underpriced'))
    const task = start(batch)
    expect(await failureOf(task)).toMatchObject({description: expect.stringContaining('cancels it')})
    task.retry()
    expect(await failureOf(task)).toMatchObject({retryUpdateType: false})
  })

  it('goes around a pending payment when it is numbered anew', async () => {
    const batch = await simulate(THREE)
    await pay(payment(9n))
    await vi.waitFor(async () => expect(await node().getTransactionCount({address: ALICE})).toBe(firstNonce + 1))
    transactionHistoryService.removeList(alice.address)
    await pay({...payment(8n), nonce: numberToHex(firstNonce + 2)})

    const task = start(batch)
    await failureOf(task)
    task.retry()
    expect((await mined(task)).map(({place}) => place)).toEqual([1, 3, 4])
  })

  it('offers no other nonce when the node tells of a count that cannot be its own', async () => {
    submit.mockImplementationOnce(refuse('nonce too low'))
    const batch = await simulate(THREE)
    const result = numberToHex(firstNonce + 1000)
    await control.answer({path: '*', rpcMethod: 'eth_getTransactionCount', change: {result}})
    await expect(start(batch).outcome).rejects.toMatchObject({cause: expect.any(MaybeSentError)})
  })

  it('does not replace what this wallet has sent since the simulation', async () => {
    const batch = await simulate(THREE)
    await control.setMining(false)
    await pay(payment(9n))
    const task = start(batch)
    await task.outcome
    await control.setMining(true)
    expect((await mined(task)).map(({place}) => place)).toEqual([1, 2, 3])
  })

  it('waits for no nonce that was taken during the simulation, by a payment that was then refused', async () => {
    let simulating: Promise<SimulatedBatch> | undefined
    submit.mockImplementationOnce(async () => {
      simulating = simulate(THREE)
      await simulating
      throw new Error('transaction underpriced')
    })
    await expect(pay(payment(9n))).rejects.toThrow('underpriced')
    const signed = txsToSign((await simulating) ?? [])
    expect(signed.map(({tx}) => Number(tx.nonce) - firstNonce)).toEqual([0, 1, 2])
  })

  it('does not replace what this wallet sends while a silent one is explained, or between two of a batch', async () => {
    await control.setMining(false)
    const payMeanwhile = () => pay(payment(9n))
    const realParse = openapi.parseTx
    vi.spyOn(openapi, 'parseTx').mockImplementationOnce(query => payMeanwhile().then(() => realParse(query)))
    await pay(payment(8n))
    expect(await sentCount()).toBe(2)

    const batch = await simulate(THREE)
    submit.mockImplementationOnce(request => payMeanwhile().then(() => realSubmit(request)))
    const task = start(batch)
    await task.outcome
    await control.setMining(true)
    expect((await mined(task)).map(({place}) => place)).toEqual([2, 4, 5])
  })

  it("is not signed without a sheet when the node's count of the sender is far too high", async () => {
    const result = numberToHex(firstNonce + 1000)
    await control.answer({path: '*', rpcMethod: 'eth_getTransactionCount', change: {result}})
    await expect(simulate(THREE)).rejects.toThrow('far ahead')
    const silent = pay(payment(9n))
    await expect(silent).rejects.toThrow('far ahead')
    expect(submit).not.toHaveBeenCalled()
  })

  it('goes on after a payment that was mined although it was refused, and leaves no gap behind it', async () => {
    secondPush(async request => {
      await realSubmit(request)
      await vi.waitFor(async () => expect(await node().getTransactionCount({address: ALICE})).toBe(firstNonce + 2))
      await control.answer({path: '*', rpcMethod: 'eth_getTransactionByHash', body: {result: null}})
      throw new Error('nonce too low')
    })
    const task = start(await simulate(THREE))
    await task.outcome
    await control.answerAsUsual()
    expect((await mined(task)).map(({place}) => place)).toEqual([0, 1, 2])
    expect(await sentCount()).toBe(3)
  })

  it.each([
    {
      txs: THREE,
      failure: {name: 'MiniApprovalError', cause: expect.any(MaybeSentError)},
      isKept: false,
      laterTold: [{text: 'Only the approval was sent.'}],
    },
    {txs: THREE.slice(0, 2), failure: {name: 'MaybeSentError'}, isKept: true, laterTold: []},
  ])('stops for good at an unknown outcome, and says $failure.name', async ({txs, failure, isKept, laterTold}) => {
    const told = () => getDefaultStore().get(lateEndingsAtom)
    getDefaultStore().set(lateEndingsAtom, [])
    const record = vi.fn(keepSend)
    secondPush(async request => {
      await realSubmit(request)
      await control.answer({path: '*', drop: true})
      throw new HttpError('timeout', 'no answer')
    })
    const task = start(await simulate(txs), record)
    await expect(task.outcome).rejects.toMatchObject(failure)
    expect(record.mock.calls.some(([hash]) => findSend(hash))).toBe(isKept)
    expect(told()).toHaveLength(1)
    await control.answerAsUsual()
    task.retry()
    task.abandon(true)

    await vi.waitFor(() =>
      transactionHistoryService.reloadTx({address: ALICE, chainId: 1, nonce: firstNonce + 1}, false),
    )
    await vi.waitFor(() => expect(told()).toMatchObject(laterTold))
    expect(await sentCount()).toBe(2)
  })

  it.each([
    {txs: THREE, status: 'rejected', told: [{text: expect.stringContaining('Only the approval was sent.')}]},
    {txs: THREE.slice(0, 2), status: 'fulfilled', told: []},
  ])('that is cut off during its second push sends no more, and is $status', async ({txs, status, told}) => {
    getDefaultStore().set(lateEndingsAtom, [])
    secondPush(request => realSubmit(request).finally(() => task.cancel()))
    const task = start(await simulate(txs))
    expect(await Promise.allSettled([task.outcome])).toMatchObject([{status}])
    expect(await sentCount()).toBe(2)
    expect(getDefaultStore().get(lateEndingsAtom)).toMatchObject(told)
  })

  it('tells whoever has left after a refusal on the device what that was, in their own words', async () => {
    getDefaultStore().set(lateEndingsAtom, [])
    const refusal = new Error('Ledger device: Condition of use not satisfied (denied by the user?) (0x6985)')
    const device = vi.spyOn(keyringService, 'getKeyringForAccount').mockRejectedValue(refusal)
    onTestFinished(() => device.mockRestore())
    const task = start(await simulate(THREE), undefined, {...alice, type: KEYRING_TYPE.LedgerKeyring})
    await failureOf(task)
    task.abandon()
    const told = [{text: 'Transaction is rejected on your Ledger'}]
    expect(getDefaultStore().get(lateEndingsAtom)).toMatchObject(told)
  })

  describe('after a night signs nothing at the old quote, and says what is out,', () => {
    const sleep = () => vi.useFakeTimers({toFake: ['Date'], now: Date.now() + 8 * 60 * 60_000})
    const told = () => getDefaultStore().get(lateEndingsAtom)
    beforeEach(() => getDefaultStore().set(lateEndingsAtom, []))

    it('if the phone slept during a push', async () => {
      submit.mockImplementationOnce(push => realSubmit(push).finally(sleep))
      await expect(start(await simulate(THREE)).outcome).rejects.toBeUndefined()
      expect(await sentCount()).toBe(1)
      expect(told()).toMatchObject([{text: expect.stringContaining('Only the approval')}])
    })

    it('if a failure was left to the morning', async () => {
      secondPush(refuse('transaction underpriced'))
      const task = start(await simulate(THREE))
      await failureOf(task)
      sleep()
      task.retry()
      await expect(task.outcome).rejects.toBeUndefined()
      expect(await sentCount()).toBe(1)
      expect(told()).toMatchObject([{text: expect.stringContaining('Only the approval')}])
    })

    it.each<{category: PaymentKind; sent: number; endings: object[]}>([
      {category: 'Swap', sent: 0, endings: [{title: 'Failed to Swap', text: expect.stringContaining('in time')}]},
      {category: 'Send', sent: 1, endings: []},
    ])('if the sheet of a $category was left open', async ({category, sent, endings}) => {
      const batch = await simulate([payment(1n)])
      const task = new MiniApprovalTask(category)
      sleep()
      task.start(itemsOf(batch))
      await Promise.allSettled([task.outcome])
      expect(await sentCount()).toBe(sent)
      expect(told()).toMatchObject(endings)
    })
  })

  it('frees the nonce of a failure that is given up', async () => {
    submit.mockImplementationOnce(refuse('transaction underpriced'))
    const task = start(await simulate(THREE))
    await failureOf(task)
    task.cancel('no')
    await expect(task.outcome).rejects.toBe('no')
    expect(transactionHistoryService.getNonceByChain(ALICE, 1, firstNonce)).toBe(firstNonce)
  })
})

describe('a transaction without any screen', () => {
  const send = (tx: ApiTx, options: Partial<SendTransactionOptions> = {}) =>
    sendTransaction({tx, shown: shownFor([tx]), chainServerId: 'eth', account: alice, ...options})
  const whenPushed = (act: () => unknown) => ({onProgress: (stage: string) => stage === 'signed' && act()})
  const watch = () => vi.waitUntil(() => transactionWatcherService._queryList().then(isSettled), 10_000)
  const isSettled = () => transactionHistoryService.getTransactionGroups({address: ALICE}).every(g => g.isCompleted)
  const dear = {...payment(1n), gasPrice: numberToHex(5000n * 10n ** 9n)}

  it.each([
    {lie: {gas: {gas_used: 1}}, what: 'a smaller use of gas'},
    {lie: {native_token: {price: 0.001}}, what: 'a cheaper coin'},
  ])('costs no less because the simulation tells of $what', async ({lie}) => {
    const cost = async () => summedCost(await simulate([payment(1n)]), 5e9).gasCostUsd.toNumber()
    const honest = await cost()
    await control.answer({path: '/v1/wallet/pre_exec_tx', change: lie})
    expect(await cost()).toBe(honest)
  })

  it('is refused for its fee also when the gas account pays, and when the coin has no price', async () => {
    const dearForBob = {...own(approveDollars(ALICE, 0n), bob.address), gasPrice: dear.gasPrice}
    await expect(send(dearForBob, {account: bob, autoUseGasAccount: true})).rejects.toMatchObject({name: 'GasTooHigh'})
    await control.answer({path: '/v1/wallet/pre_exec_tx', change: {native_token: {price: 0}}})
    await control.answer({path: '/v1/user/token', change: {price: 0}})
    await expect(send(payment(1n))).rejects.toMatchObject({name: 'GasTooHigh'})
    expect(submit).not.toHaveBeenCalled()
  })

  it.each([
    {name: 'SimulationFailed', tx: own(transferDollars(BOB, 1n)), account: alice},
    {name: 'GasNotEnough', tx: own(approveDollars(ALICE, 0n), bob.address), account: bob},
    {name: 'GasTooHigh', tx: dear, account: alice},
  ])('is refused with $name before anything is signed', async ({name, tx, account}) => {
    const sending = send(tx, {account, autoUseGasAccount: true})
    await expect(sending).rejects.toMatchObject({name, gasCost: expect.anything()})
    expect(submit).not.toHaveBeenCalled()
  })

  it('is refused again when its fee has risen beyond what the person has agreed to', async () => {
    const {gasCost} = await send(dear).catch(error => error)
    submit.mockRejectedValue(new Error('reached the server'))
    await expect(send(dear, {agreedGas: gasCost.gasCostAmount})).rejects.toThrow('reached the server')
    const risen = {...dear, gasPrice: numberToHex(BigInt(dear.gasPrice) * 2n)}
    await expect(send(risen, {agreedGas: gasCost.gasCostAmount})).rejects.toMatchObject({name: 'GasTooHigh'})
  })

  it('is paid by the gas account, with its login, when the balance is short', async () => {
    const reply = (total_cost: number) => {
      const gas_account_cost = {estimate_tx_cost: 1, gas_cost: 1, total_cost}
      return {balance_is_enough: true, is_gas_account: true, chain_not_support: false, gas_account_cost}
    }
    vi.spyOn(openapi, 'checkGasAccountTxs').mockResolvedValue(reply(400)).mockResolvedValueOnce(reply(2))
    submit.mockResolvedValueOnce({tx_id: `0x${'1'.repeat(64)}`})
    const payer = {autoUseGasAccount: true, gasAccount: {sig: 'login', accountId: ALICE}}
    const pay = (agreedGas = 0) =>
      send(own(approveDollars(ALICE, 0n), bob.address), {...payer, account: bob, waitCompleted: false, agreedGas})
    await pay()
    expect(submit.mock.calls).toMatchObject([[{sig: 'login', backend_push_require: {gas_type: 'gas_account'}}]])

    // It may take far more than the gas costs. The person is told that figure, and may agree to it.
    const {name, gasCost} = await pay().catch(error => error)
    expect([name, gasCost?.gasCostUsd.toNumber()]).toEqual(['GasTooHigh', 400])
    submit.mockRejectedValueOnce(new Error('reached the server'))
    await expect(pay(gasCost.gasCostAmount)).rejects.toThrow('reached the server')
  })

  it('tells what it has cost once it is mined', async () => {
    const {gasCost} = await send(dear, {agreedGas: 1, ...whenPushed(watch)})
    const paid = gasCost.gasCostAmount.toNumber()
    expect(paid).toBeGreaterThan(0)
    // The node took far less than the price that was offered.
    expect(paid).toBeLessThan(0.105 / 2)
  })

  it('is a failure when it is mined and reverts', async () => {
    const sending = send(own(transferDollars(BOB, 1n)), {
      ignoreSimulationFailed: true,
      agreedGas: 1,
      ...whenPushed(watch),
    })
    await expect(sending).rejects.toMatchObject({name: 'DefaultFailed'})
  })

  it('is a failure when another transaction takes its nonce', async () => {
    await control.setMining(false)
    const drop = () => transactionHistoryService.dropReplaced({address: ALICE, chainId: 1, nonce: firstNonce})
    const sending = send(
      payment(1n),
      whenPushed(() => queueMicrotask(drop)),
    )
    await expect(sending).rejects.toMatchObject({name: 'DefaultFailed', message: expect.stringContaining('its place')})
  })

  it.each([
    {name: 'that stays unmined', arrange: () => control.setMining(false)},
    {name: 'that the service answers like a mock', arrange: () => submit.mockResolvedValueOnce({tx_id: 'mock_hash'})},
  ])('is still pending ten minutes after a push $name', async ({arrange}) => {
    await arrange()
    const passTenMinutes = () => {
      vi.useFakeTimers({toFake: ['setTimeout']})
      queueMicrotask(() => vi.advanceTimersByTime(600_000))
    }
    await expect(send(payment(1n), whenPushed(passTenMinutes))).rejects.toBeInstanceOf(StillPendingError)
  })
})

describe("the developers' rehearsal", () => {
  const send = () => pay(payment(1n))

  function rehearse(kind: 'internal' | 'public', changes: Partial<typeof mockBatchRevokeAtom.init>) {
    build.isInternal = kind === 'internal'
    getDefaultStore().set(mockBatchRevokeAtom, {...mockBatchRevokeAtom.init, ...changes})
    const chance = vi.spyOn(Math, 'random').mockReturnValue(0.49)
    onTestFinished(() => {
      build.isInternal = false
      chance.mockRestore()
    })
  }

  it('changes nothing in a public build', async () => {
    rehearse('public', {DEBUG_MOCK_SUBMIT: true, DEBUG_SIMULATION_FAILED: true, DEBUG_ETH_GAS_USD_LIMIT: 0})
    await send()
    await mined(start(await simulate(THREE)))
    expect(await sentCount()).toBe(4)
  })

  it('pushes nothing and takes no nonce with the mock submit, and notes no deposit', async () => {
    rehearse('internal', {DEBUG_MOCK_SUBMIT: true})
    const results = [await send(), ...(await start(await simulate(THREE)).outcome)]
    expect(results.map(({txHash}) => txHash)).toEqual(Array(4).fill('mock_hash'))
    expect(await sentCount()).toBe(0)
    expect(transactionHistoryService.getNonceByChain(ALICE, 1, firstNonce)).toBe(firstNonce)

    const topUp = {accountId: ALICE, account: alice, chainServerId: 'eth', tokenId: 'eth', amount: 1, rawAmount: 1n}
    afterTopUpGasAccount(topUp, results[0]?.txHash)
    expect(gasAccountService.getUnreportedDeposits(ALICE)).toEqual([])
  })

  it.each([
    {name: 'SimulationFailed', changes: {DEBUG_SIMULATION_FAILED: true}},
    {name: 'GasTooHigh', changes: {DEBUG_ETH_GAS_USD_LIMIT: 0}},
  ])('refuses a sound transaction with $name', async ({name, changes}) => {
    rehearse('internal', changes)
    await expect(send()).rejects.toMatchObject({name})
  })
})
