import {encodeFunctionData, erc20Abi, zeroAddress} from 'viem'
import {beforeEach, expect, it, vi} from 'vitest'
import {bridgeService, transactionHistoryService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {EVENT_ROUTE_CHANGE, eventBus} from '@/core/foundation/events/eventBus'
import {ScreenLeftError} from '@/core/foundation/navigation/whileHere'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {provider} from '@/core/provider/provider'
import {alice} from '@/core/provider/testRequests'
import {NO_APPROVAL} from '@/core/trade/allowance'
import {bridgeOrderOf, bridgeWithFullApproval, buildTxs, isOutdated} from './bridgeOrder'
import {SPENDER as BRIDGE, offerOf, QUESTION} from './quotes/testRoutes'

vi.mock('@/core/provider/provider')

const offer = offerOf('a', 1.4)
const quote = {...offer, quotedAt: Date.now(), shouldApproveToken: true, shouldTwoStepApprove: true}
const {request, record} = bridgeOrderOf(QUESTION, quote)

const DATA = '0x12345678'
const TX = {chainId: 1, from: BRIDGE, to: BRIDGE, data: DATA}

const common = {from: alice.address, chainId: 1, isBridge: true}
const approval = (amount: bigint) => ({
  ...common,
  to: QUESTION.fromToken.id,
  data: encodeFunctionData({abi: erc20Abi, functionName: 'approve', args: [BRIDGE, amount]}),
})
const BATCH = [approval(0n), approval(1_500_000n), {...common, to: BRIDGE, data: DATA, value: '0x0'}]

const send = vi.mocked(provider)
const readTx = vi.spyOn(openapi, 'getBridgeQuoteTxV2')
const addReport = vi.spyOn(bridgeService, 'addTx')
const addRecord = vi.spyOn(transactionHistoryService, 'addBridgeTxHistory')

beforeEach(() => {
  vi.resetAllMocks()
  // The sender of the reply must not count.
  readTx.mockResolvedValue({tx: TX})
})

it('builds the reset, the exact approval and the transfer, and sends nothing', async () => {
  expect(await buildTxs(alice, request)).toEqual(BATCH)
  expect(readTx.mock.lastCall).toMatchObject([{bridge_id: 'ferry', from_token_raw_amount: '1500000'}])
  expect(addReport.mock.calls).toMatchObject([['ETH', DATA, {to_chain_id: 'bsc', ferno_fee: 0.25, slippage: 0.005}]])
  expect(send).not.toHaveBeenCalled()
})

it('asks twice for the transaction, sends all three and records the transfer alone', async () => {
  readTx.mockRejectedValueOnce(new Error('down'))
  send.mockImplementation(async ({onRecorded}) => onRecorded?.('0x3'))
  await bridgeWithFullApproval(alice, request, record)
  expect(send.mock.calls.map(([{data}]) => data)).toMatchObject(BATCH.map(tx => ({params: [tx]})))
  expect(addRecord.mock.calls).toMatchObject([[{hash: '0x3', fromChainId: 1, toChainId: 56, status: 'pending'}]])
})

it.each([
  {when: 'the transaction cannot be read', failing: readTx, asked: 0},
  {when: 'the approval is refused', failing: send, asked: 1},
])('fails and records nothing when $when', async ({failing, asked}) => {
  failing.mockRejectedValue(new Error('no'))
  await expect(bridgeWithFullApproval(alice, request, record)).rejects.toThrow('no')
  expect(send).toHaveBeenCalledTimes(asked)
  expect(addRecord).not.toHaveBeenCalled()
})

it('opens no approval over another screen, when the person has left while the transaction was read', async () => {
  readTx.mockImplementation(async () => {
    eventBus.emit(EVENT_ROUTE_CHANGE, {})
    return {tx: TX}
  })
  await expect(bridgeWithFullApproval(alice, request, record)).rejects.toThrow(ScreenLeftError)
  expect(send).not.toHaveBeenCalled()
})

const approve = encodeFunctionData({abi: erc20Abi, functionName: 'approve', args: [BRIDGE, 1n]})

it.each([
  ['is for another chain', {chainId: 56}],
  ['goes to nobody', {to: zeroAddress}],
  ['calls nothing', {data: '0x'}],
  ['lets somebody take tokens', {data: approve}],
  ['goes to another contract than the one that was to take the tokens', {to: QUESTION.fromToken.id}],
])('refuses a transaction that %s', async (_fault, change) => {
  readTx.mockResolvedValue({tx: {...TX, ...change}})
  await expect(buildTxs(alice, request)).rejects.toThrow('does not match')
})

it('sends coins without a call, to whomever the route names', async () => {
  readTx.mockResolvedValue({tx: {...TX, to: QUESTION.fromToken.id, data: '', value: '0x10'}})
  const fromToken = tokenOf(CHAINS.ETH.nativeTokenAddress)
  const order = bridgeOrderOf({...QUESTION, fromToken}, {...quote, ...NO_APPROVAL})
  expect(await buildTxs(alice, order.request)).toMatchObject([{data: '0x', value: '0x10'}])
})

it.each([
  {promised: 1.394, isHeld: true},
  {promised: 1.392, isHeld: false},
  {promised: 0, isHeld: false},
])('after a long wait a route that now promises $promised of 1.4 is signed: $isHeld', async ({promised, isHeld}) => {
  vi.spyOn(openapi, 'getBridgeQuoteV2').mockResolvedValue([offerOf('a', 9, {bridge_id: 'x'}), offerOf('a', promised)])
  const late = {...request, quotedAt: Date.now() - 61_000}
  expect([isOutdated(request), isOutdated(late)]).toEqual([false, true])
  const signing = bridgeWithFullApproval(alice, late, record)
  await (isHeld ? signing : expect(signing).rejects.toThrow('check it'))
  expect(send).toHaveBeenCalledTimes(isHeld ? 3 : 0)
})
