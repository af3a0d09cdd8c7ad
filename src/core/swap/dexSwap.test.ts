/*
 * Checks how a chosen quote turns into transactions, in what order they go out, and what stops
 * them. The provider is mocked, so `send` collects the transactions and hands out hashes without
 * signing. All tests share one request that needs both the reset and the approval, and BATCH holds
 * the three transactions that it must give.
 */
import {encodeFunctionData, erc20Abi} from 'viem'
import {beforeEach, expect, it, vi} from 'vitest'
import {swapService, transactionHistoryService} from '@/core/container'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {provider} from '@/core/provider/provider'
import {MaybeSentError} from '@/core/provider/push/MaybeSentError'
import {alice, bob} from '@/core/provider/testRequests'
import {MiniApprovalError} from '@/core/signing/mini/miniErrors'
import {buildDexSwap, dexSwap, type SwapRequest} from './dexSwap'

vi.mock('@/core/provider/provider')

const TOKEN = '0x2000000000000000000000000000000000000002'
const SPENDER = '0x3000000000000000000000000000000000000003'
const ROUTER = '0x4000000000000000000000000000000000000004'
const report = {pay_token_id: TOKEN, pay_token_amount: 1, receive_token_id: 'eth', receive_token_amount: 2, slippage: 0}
/**
 * The quote names bob as its spender, while the request names SPENDER. The expected approvals
 * carry SPENDER, so a spender taken from the quote would fail the tests.
 */
const request: SwapRequest = {
  account: alice,
  chain: 'ETH',
  quote: {
    tx: {from: alice.address, to: ROUTER, data: '0x12', value: '0'},
    fromToken: TOKEN,
    fromTokenAmount: '500',
    toToken: 'eth',
    toTokenAmount: '1',
    spender: bob.address,
  },
  pay_token_id: TOKEN,
  spender: SPENDER,
  needApprove: true,
  shouldTwoStepApprove: true,
  gasPrice: 20_000_000_000,
  swapPreferMEVGuarded: true,
  postSwapParams: {dex_id: 'odos', quote: report},
}
const record = {
  address: alice.address,
  chainId: 1,
  fromToken: tokenOf(TOKEN),
  toToken: tokenOf('eth'),
  slippage: 0,
  fromAmount: 1,
  toAmount: 2,
  dexId: 'odos',
  createdAt: 1,
  status: 'pending',
} as const

/**
 * 0x4a817c800 is the request's 20_000_000_000 wei in hex.
 */
const common = {from: alice.address, chainId: 1, gasPrice: '0x4a817c800', isSwap: true, swapPreferMEVGuarded: true}
const approval = (amount: bigint) => ({
  ...common,
  to: TOKEN,
  data: encodeFunctionData({abi: erc20Abi, functionName: 'approve', args: [SPENDER, amount]}),
})
/**
 * The allowance is first set to 0 and then to 500, exactly the quote's fromTokenAmount. The
 * quote's value '0' comes out as the hex '0x0'.
 */
const BATCH = [approval(0n), approval(500n), {...common, to: ROUTER, data: '0x12', value: '0x0'}]

const send = vi.mocked(provider)
const sendAs = (hash: string) =>
  send.mockImplementationOnce(async ({onRecorded}) => {
    // The hash is reported before the call resolves, and recording the swap hangs on this
    // callback.
    onRecorded?.(hash)
    return hash
  })
const addReport = vi.spyOn(swapService, 'addTx')
const addRecord = vi.spyOn(transactionHistoryService, 'addSwapTxHistory')
// Calls and queued answers are dropped, so the counts in each test start from zero.
beforeEach(() => void vi.resetAllMocks())

it('builds the reset, the exact approval and the swap, and sends nothing', async () => {
  expect(await buildDexSwap(request)).toEqual(BATCH)
  expect(addReport).toHaveBeenCalledWith('ETH', '0x12', request.postSwapParams)
  expect(send).not.toHaveBeenCalled()
})

it('sends them in this order and records the swap alone', async () => {
  for (const hash of ['0x1', '0x2', '0x3']) sendAs(hash)
  await dexSwap(request, {ga: {category: 'Swap', source: 'swap'}}, record)
  const sources = ['tokenApproval', 'tokenApproval', 'swap'].map(step => `approvalAndSwap|${step}`)
  expect(send.mock.calls.map(([{data}]) => data)).toMatchObject(
    BATCH.map((tx, index) => ({params: [tx], $ctx: {ga: {category: 'Swap', source: sources[index]}}})),
  )
  // Hashes 0x1 and 0x2 belong to the reset and the approval, so only the third one may reach the
  // history.
  expect(addRecord).toHaveBeenCalledExactlyOnceWith({...record, hash: '0x3'})
})

// `before` is the number of transactions that go out ahead of the failing one: the reset for the
// approval, the reset and the approval for the swap.
it.each([
  {step: 'approval', before: 1, failure: MiniApprovalError},
  {step: 'swap', before: 2, failure: MaybeSentError},
])('stops when the $step may have been sent', async ({before, failure}) => {
  for (let sent = 0; sent < before; sent++) sendAs('0x1')
  send.mockRejectedValue(new MaybeSentError('0x9'))
  await expect(dexSwap(request, undefined, record)).rejects.toBeInstanceOf(failure)
  // The failing call is the last. With `before` at 1 there are 2 calls, and the swap is never
  // tried on an approval whose fate is open.
  expect(send).toHaveBeenCalledTimes(before + 1)
})

// Each row overrides one field of the valid request. With bob as the account, the quote's `from`
// is still alice, and tradeOf throws on that mismatch.
it.each<[Partial<SwapRequest>, string]>([
  [{account: null}, 'No current account'],
  [{chain: 'NONE'}, 'Can not find chain NONE'],
  [{account: bob}, 'another account'],
  [{spender: ''}, 'invalid'],
])('sends nothing for %j', async (changes, message) => {
  await expect(dexSwap({...request, ...changes})).rejects.toThrow(message)
  expect(send).not.toHaveBeenCalled()
})
