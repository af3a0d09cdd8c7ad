import {encodeFunctionData, erc20Abi, zeroAddress} from 'viem'
import {beforeEach, expect, it, vi} from 'vitest'
import {bridgeService, transactionHistoryService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {naviReplace} from '@/core/foundation/navigation/navigationPort'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {provider} from '@/core/provider/provider'
import {alice} from '@/core/provider/testRequests'
import {NO_APPROVAL} from '@/core/trade/allowance'
import {bridgeOrderOf, bridgeWithFullApproval, buildTxs, shownOf} from './bridgeOrder'
import {offerOf, QUESTION} from './quotes/testRoutes'

vi.mock('@/core/provider/provider')
vi.mock('@/core/foundation/navigation/navigationPort')

const BRIDGE = '0x4000000000000000000000000000000000000004'
const offer = offerOf('a', 1.4)
const quote = {...offer, shouldApproveToken: true, shouldTwoStepApprove: true}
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

it('asks twice for the transaction, sends all three, records the transfer alone and goes home', async () => {
  readTx.mockRejectedValueOnce(new Error('down'))
  send.mockResolvedValueOnce('0x1').mockResolvedValueOnce('0x2').mockResolvedValueOnce('0x3')
  await bridgeWithFullApproval(alice, request, record)
  expect(send.mock.calls.map(([{data}]) => data)).toMatchObject(BATCH.map(tx => ({params: [tx]})))
  expect(addRecord.mock.calls).toMatchObject([[{hash: '0x3', fromChainId: 1, toChainId: 56, status: 'pending'}]])
  expect(naviReplace).toHaveBeenCalledOnce()
})

it.each([
  {when: 'the transaction cannot be read', failing: readTx, asked: 0},
  {when: 'the approval is refused', failing: send, asked: 1},
])('fails and records nothing when $when', async ({failing, asked}) => {
  failing.mockRejectedValue(new Error('no'))
  await expect(bridgeWithFullApproval(alice, request, record)).rejects.toThrow('no')
  expect(send).toHaveBeenCalledTimes(asked)
  expect(addRecord).not.toHaveBeenCalled()
  expect(naviReplace).not.toHaveBeenCalled()
})

const approve = encodeFunctionData({abi: erc20Abi, functionName: 'approve', args: [BRIDGE, 1n]})

it.each([
  ['is for another chain', {chainId: 56}],
  ['goes to nobody', {to: zeroAddress}],
  ['calls nothing', {data: '0x'}],
  ['lets somebody take tokens', {data: approve}],
])('refuses a transaction that %s', async (_fault, change) => {
  readTx.mockResolvedValue({tx: {...TX, ...change}})
  await expect(buildTxs(alice, request)).rejects.toThrow('does not match')
})

it('sends coins without a call, with a fee on top', async () => {
  readTx.mockResolvedValue({tx: {...TX, data: '', value: '0x10'}})
  const fromToken = tokenOf(CHAINS.ETH.nativeTokenAddress)
  const order = bridgeOrderOf({...QUESTION, fromToken}, {...offer, ...NO_APPROVAL})
  expect(await buildTxs(alice, order.request)).toMatchObject([{to: BRIDGE, data: '0x', value: '0x10'}])
  expect(shownOf(order.request)).toEqual({pays: {tokenId: 'eth', amount: QUESTION.amount}, feeUsd: 0.25})
})
