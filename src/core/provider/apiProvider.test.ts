/*
 * Checks how requests for chain data, from pages and from the app itself, travel to a node, and
 * what is built from the answers: nonces, allowances, rollup fees, gas prices and a failed
 * sending. The wallet is opened once for all tests, while calls to nodes and to the gas market go
 * to spies. A node answers '0x5' unless a test says otherwise, so that value in an expectation
 * usually means the answer came through unchanged. Many tests then inspect the recorded calls to
 * see which chain, method and parameters were used.
 */
import {decodeFunctionData, erc20Abi, parseAbi} from 'viem'
import {afterAll, beforeAll, beforeEach, describe, expect, it, onTestFinished, vi} from 'vitest'
import {customRPCService, transactionHistoryService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {updateChainStore} from '@/core/foundation/chains/chainRegistry'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {findChain} from '@/core/foundation/chains/findChain'
import {INTERNAL_REQUEST_SESSION} from '@/core/foundation/config/constants'
import {ethSendTransaction, gasMarketV2, generateApproveTokenTx, getERC20Allowance} from './apiProvider'
import {requestETHRpc} from './inApp/requestETHRpc'
import {alice, ask, bob, connectSite, openWallet} from './testRequests'
import {fetchEstimatedL1Fee} from './transaction/l1Fee'
import {getRecommendNonce} from './transaction/recommendNonce'

/** Every call to a node. */
const callNode = vi.spyOn(customRPCService, 'defaultEthRPC')
const market = vi.spyOn(openapi, 'gasMarketV2').mockResolvedValue([])
const ethereum = findChain({id: 1})

beforeAll(openWallet)
beforeEach(() => {
  updateChainStore({mainnetList: Object.values(CHAINS)})
  // A reset also drops answers that a test queued or replaced, so the default has to be set again.
  // The market spy is only cleared, which keeps its empty list.
  callNode.mockReset().mockResolvedValue('0x5')
  market.mockClear()
})
afterAll(() => vi.restoreAllMocks())

describe('reads of a chain', () => {
  beforeEach(() => connectSite())

  it('share one call while it is pending, and nothing of what decides about money afterwards', async () => {
    // Equal parameters each time, so the three calls below can share one request while it is under
    // way.
    const read = () => ask('eth_getBalance', [alice.address, 'latest'])
    expect(await Promise.all([read(), read(), read()])).toEqual(['0x5', '0x5', '0x5'])
    expect(callNode).toHaveBeenCalledOnce()
    callNode.mockRejectedValueOnce(new Error('offline'))
    await expect(read()).rejects.toThrow('offline')
    expect(await read()).toBe('0x5')
    // One call shared by three readers, one that failed and one after it: neither the earlier
    // balance nor the failure was kept.
    expect(callNode).toHaveBeenCalledTimes(3)
  })

  it('of a page that floods hold up neither the wallet nor another site', async () => {
    // Holds the functions that answer the pending `eth_call` requests, so the test decides when
    // the node replies.
    const unanswered: (() => void)[] = []
    callNode.mockImplementation(({method}) =>
      method === 'eth_call' ? new Promise(resolve => unanswered.push(() => resolve('0x'))) : Promise.resolve('0x5'),
    )
    // Each call has another parameter; equal ones would share a single request and make no flood.
    const flood = Array.from({length: 40}, (_, index) => ask('eth_call', [index]))
    // The wallet must not share the answer of a read that stands behind the flood.
    const nonceCall = {method: 'eth_getTransactionCount', params: [alice.address, 'latest']}
    flood.push(ask(nonceCall.method, nonceCall.params))
    const other = ask('eth_getBalance', [bob.address, 'latest'], 'https://other.example')
    await vi.waitFor(() => expect(unanswered).not.toHaveLength(0))
    // Of the 40 different calls only four reach the node at once; the others wait their turn.
    expect(unanswered).toHaveLength(4)
    // The page's equal read still waits in the flood. Had the wallet joined it, this line would
    // hang.
    expect(await requestETHRpc(nonceCall, 'eth', alice)).toBe('0x5')

    // One answer is enough for the other site to get its turn, though three calls of the flood are
    // still pending.
    unanswered.shift()?.()
    expect(await other).toBe('0x5')
    // The node must answer at once before the held calls are released; otherwise the waiting ones
    // would be held as well and the flood would never end.
    callNode.mockResolvedValue('0x')
    for (const answer of unanswered) answer()
    expect(await Promise.all(flood)).toHaveLength(41)
  })

  it('reach their own callers', async () => {
    // The node echoes the parameters, so an answer that reached the wrong caller would show
    // another owner.
    callNode.mockImplementation(async ({params}) => params)
    const owners = Array.from({length: 100}, (_, index) => [`0x${index}`, 'latest'])
    expect(await Promise.all(owners.map(params => ask('eth_getBalance', params)))).toEqual(owners)
  })

  it('keep the id of a network, and never share what belongs to one caller', async () => {
    await Promise.all([ask('net_version'), ask('eth_newFilter', [{}]), ask('eth_newFilter', [{}])])
    await ask('net_version')
    // The second `net_version` was answered without the node. The two equal filter requests each
    // made a call, although they were pending together, since a filter belongs to whoever created
    // it.
    expect(callNode.mock.calls.map(([{method}]) => method)).toEqual(['net_version', 'eth_newFilter', 'eth_newFilter'])
  })

  it('are asked for again when the phone’s clock was put back', async () => {
    // Registered before the clock moves, so real time returns even if the test fails.
    onTestFinished(() => void vi.useRealTimers())
    await ask('eth_blockNumber')
    // One hour back. The first answer now seems to come from the future and must not pass for a
    // fresh one.
    vi.setSystemTime(Date.now() - 3_600_000)
    await ask('eth_blockNumber')
    expect(callNode).toHaveBeenCalledTimes(2)
  })

  it('go to the chain that the app names, or to that of the site', async () => {
    await requestETHRpc({method: 'eth_call', params: []}, 'bsc')
    await ask('eth_call', [])
    expect(callNode.mock.calls.map(([{chainServerId}]) => chainServerId)).toEqual(['bsc', 'eth'])
    // Creating a filter is refused with code 4100, which EIP-1193 uses for an unauthorized
    // request.
    await expect(requestETHRpc({method: 'eth_newFilter', params: []}, 'bsc')).rejects.toMatchObject({
      code: 4100,
    })
  })
})

it("recommends the nonce that follows from the chain's count", async () => {
  callNode.mockResolvedValue('0x5')
  // The history answers 10 where the chain counted 5, so the result '0xa' shows that the history
  // has the last word. The chain's count is handed to it as the number 5.
  const next = vi.spyOn(transactionHistoryService, 'getNonceByChain').mockReturnValueOnce(10)
  expect(await getRecommendNonce({from: alice.address, chainId: 1, account: alice})).toBe('0xa')
  expect(next).toHaveBeenCalledWith(alice.address, 1, 5)
})

it('reads allowances and builds approvals', async () => {
  const token = `0x${'a'.repeat(40)}`
  expect(await getERC20Allowance('eth', token, bob.address, '', alice)).toBe('0x5')
  const [{data}] = Object(callNode.mock.lastCall?.[0].params)
  const {args: owners = []} = decodeFunctionData({abi: erc20Abi, data})
  // viem decodes addresses with checksum capitals, hence the lower case for comparing.
  expect(owners.map(address => String(address).toLowerCase())).toEqual([alice.address, bob.address])
  await expect(getERC20Allowance('eth', token, bob.address, '', null)).rejects.toThrow('No current account')
  await expect(getERC20Allowance('moon', token, bob.address, '', alice)).rejects.toThrow('Invalid chain id')

  const approval = {from: alice.address, to: token, chainId: 1, spender: bob.address, amount: '1000'}
  const transaction = generateApproveTokenTx(approval)
  expect(transaction).toMatchObject({to: token, value: '0x'})
  // Cutting off the prefix and writing it again gives the text the `0x` type that the decoder
  // wants. The second argument is the amount, read from the decimal text '1000'.
  expect(decodeFunctionData({abi: erc20Abi, data: `0x${transaction.data?.slice(2)}`}).args?.[1]).toBe(1000n)
})

it('asks the oracle of a rollup for the fee on Ethereum', async () => {
  const txParams = {chainId: 10, from: alice.address, to: bob.address, nonce: '0x1', gas: '0x5208', value: '0x'}
  // On Ethereum itself there is no such extra fee: the answer is zero and no node is asked.
  expect(await fetchEstimatedL1Fee({txParams, account: alice}, 'ETH')).toBe('0x0')
  expect(callNode).not.toHaveBeenCalled()
  expect(await fetchEstimatedL1Fee({txParams, account: alice})).toBe('0x5')
  const [call, ...blockTag] = Object(callNode.mock.lastCall?.[0].params)
  expect([callNode.mock.lastCall?.[0].chainServerId, call.to, blockTag]).toEqual(['op', `0x42${'0'.repeat(37)}F`, []])
  // The prefix 0xdf is 0xc0 plus the 31 bytes that follow: 1 for the nonce, 1 for the empty price,
  // 3 for the gas, 21 for the receiver and 5 for the empty fields.
  const {args} = decodeFunctionData({abi: parseAbi(['function getL1Fee(bytes)']), data: call.data})
  // RLP: nonce 1, no gas price, 21000 gas, the receiver, and five empty fields.
  expect(args).toEqual([`0xdf0180825208${'94'}${bob.address.slice(2)}8080808080`])
})

it('asks for gas prices of a chain, or of a transaction with its gaps filled', async () => {
  await gasMarketV2({chainId: 'eth', customGas: 5})
  expect(market).toHaveBeenLastCalledWith({chainId: 'eth', customGas: 5})
  if (!ethereum) throw new Error('Ethereum is missing')
  const tx = {chainId: 1, from: alice.address, gasPrice: '', maxFeePerGas: '0x1'}
  await gasMarketV2({chain: ethereum, tx}, alice)
  // The empty gas price and the missing fields are filled in, and the nonce equals the node's
  // '0x5'. `maxFeePerGas` is not passed on, since the comparison below would fail on an extra
  // field.
  const filled = {data: '0x', gas: '0x0', gasPrice: '0x0', nonce: '0x5', to: `0x${'0'.repeat(40)}`}
  const sent = {chainId: 1, from: alice.address, value: undefined, ...filled}
  expect(market).toHaveBeenLastCalledWith({chainId: 'eth', customGas: undefined, tx: sent})
})

it('forgets a transaction that could not be sent without an approval', async () => {
  const transaction = {chainId: 1, from: alice.address, nonce: '0x0', gas: '0x5208', gasPrice: '0x1'}
  // The entry must exist first: its id travels in `approvalRes`, and the end of the test looks for
  // it again.
  const signingTxId = transactionHistoryService.addSigningTx(transaction)
  transactionHistoryService.updateSigningTx(signingTxId, {explain: {}})
  vi.spyOn(openapi, 'submitTxV2').mockRejectedValueOnce(new Error('too poor'))
  callNode.mockResolvedValue(null)
  const keepStats = vi.fn()
  const request = {
    keepStats,
    data: {method: 'eth_sendTransaction', params: [transaction]},
    session: INTERNAL_REQUEST_SESSION,
    account: alice,
    approvalRes: {...transaction, signingTxId},
  }
  await expect(ethSendTransaction(request)).rejects.toThrow('too poor')
  expect(transactionHistoryService.getSigningTx(signingTxId)).toBeUndefined()
  // Signing worked and only the push failed, so the figures keep the two apart.
  const figures = {signedSuccess: true, submit: false, createdBy: 'dapp'}
  expect(keepStats).toHaveBeenCalledExactlyOnceWith(expect.objectContaining(figures))
})
