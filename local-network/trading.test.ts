/*
 * Tests swaps and bridges from quote to mined transaction, with the app's own services talking to
 * a local network. Each test makes a new trader, whose helpers ask for quotes, build transactions
 * from a chosen one, then sign, submit and await them. The control object changes how the network
 * behaves in between: it falsifies quotes, replaces answers, stops mining, moves prices or holds
 * bridges. The network and its control are shared by the whole file, while accounts and nonces
 * belong to one trader.
 */
import {type Address, createPublicClient, erc20Abi, type Hash, http, parseEther, parseUnits} from 'viem'
import {afterAll, afterEach, beforeAll, describe, expect, it} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import type {ApiTx} from '@/core/foundation/api/records/transactions'
import {add0x} from '@/core/foundation/format/address'
import {buildDexSwap} from '@/core/swap/dexSwap'
import {getAllQuotes} from '@/core/swap/quotes/getAllQuotes'
import type {SwapQuestion, SwapQuoteEntry} from '@/core/swap/quotes/SwapQuoteEntry'
import {getSpender} from '@/core/swap/whitelists'
import {readApprovalNeed} from '@/core/trade/allowance'
import {listedChain} from '@/core/trade/tradeChains'
import {buildTrade} from '@/core/trade/tradeTransactions'
import {CONTRACTS} from './chain/operator'
import {PARTIES} from './chain/parties'
import {LocalNetworkControl} from './control/LocalNetworkControl'
import type {LocalNetwork} from './startLocalNetwork'
import {startNetworkForApp} from './testing/startNetworkForApp'
import {newAccount, submitTx} from './testing/wallet'

const {dollar, leaf} = CONTRACTS
const WETH = '0xc02aaa39b223fe8d0a0e5c4f27ead9083c756cc2'

let network: LocalNetwork
let control: LocalNetworkControl

beforeAll(async () => {
  network = await startNetworkForApp()
  control = new LocalNetworkControl(network.apiUrl)
})
afterAll(() => network.stop())
// Replaced answers and held bridges would otherwise carry over into the next test, as the network
// is the same one.
afterEach(() => Promise.all([control.answerAsUsual(), control.holdBridges(false)]))

/**
 * Reads the address of the node at the time of the call, because the network exists only once
 * beforeAll has run. The interval of 10 ms keeps the wait for a receipt short.
 */
const nodeOf = (chainId: number) => createPublicClient({transport: http(network.rpcUrls[chainId]), pollingInterval: 10})

const explain = async (tx: ApiTx) =>
  (await openapi.parseTx({chainId: 'eth', tx, origin: 'ferno', addr: tx.from})).action

/** An address with play money that trades on one chain. */
async function newTrader(chainEnum = 'ETH') {
  const signer = newAccount()
  const {address} = signer
  const account = {address, type: 'Simple Key Pair', brandName: 'Simple Key Pair'}
  const chain = listedChain(chainEnum)
  await control.welcome(address)
  // Counted here and not read from the node, so a transaction can be pushed while an earlier one
  // is still pending. A new address starts at 0.
  let nonce = 0

  // Returns as soon as the transaction is submitted, mined or not. The nonce is used up even if
  // the submission fails.
  async function push({to = '', data = '', value = '0'}: ApiTx): Promise<Hash> {
    const call = {to: add0x(to), data: add0x(data), value: BigInt(value)}
    return (await submitTx(openapi, signer, {...call, chainId: chain.id, nonce: nonce++})).hash
  }

  /** Gives the status of each. */
  async function mine(txs: ApiTx[]) {
    // One after the other: an approval has to be mined before the swap that relies on it is
    // pushed. A reverted transaction is reported in its status and doesn't throw.
    const statuses = []
    for (const tx of txs)
      statuses.push((await nodeOf(chain.id).waitForTransactionReceipt({hash: await push(tx)})).status)
    return statuses
  }

  // Gives the quotes by the name of their router. Changes are spread last, so they can override
  // any part of the question, such as inSufficient, which is not worked out from the balance here.
  async function quote(payAmount: string, payId: string, receiveId: string, changes?: Partial<SwapQuestion>) {
    const payToken = await openapi.getToken(address, chain.serverId, payId)
    const receiveToken = await openapi.getToken(address, chain.serverId, receiveId)
    const question = {account, chain: chainEnum, payToken, receiveToken, payAmount, slippage: '1', inSufficient: false}
    const entries = await getAllQuotes({...question, ...changes}, (await openapi.getSupportedDEXList()).dex_list)
    return Object.fromEntries(entries.map(entry => [entry.name, entry]))
  }

  function build(entry: SwapQuoteEntry | undefined) {
    // A quote without data, or one that failed verification, ends here, so tests with falsified
    // quotes get no transaction from it.
    if (!entry?.data || !entry.preExecResult?.isSdkPass) throw new Error('the quote cannot be chosen')
    const {data, name, preExecResult} = entry
    return buildDexSwap({
      account,
      chain: chainEnum,
      quote: data,
      pay_token_id: data.fromToken,
      spender: getSpender(name, chainEnum),
      needApprove: preExecResult.shouldApproveToken,
      shouldTwoStepApprove: preExecResult.shouldTwoStepApprove,
      swapPreferMEVGuarded: false,
    })
  }

  const balanceOf = (token: Address, chainId = chain.id) =>
    nodeOf(chainId).readContract({address: token, abi: erc20Abi, functionName: 'balanceOf', args: [address]})
  const swaps = async (start = '0') =>
    (await openapi.getSwapTradeList({user_addr: address, start, limit: '20'})).history_list
  return {account, chain, push, mine, quote, build, balanceOf, swaps}
}

describe('a swap', () => {
  // A token payment takes two steps, approval and swap. Paying with the chain's own coin needs no
  // approval and takes one.
  it.each([
    {chain: 'ETH', dexId: '1inch_v6', pay: 'eth', receive: dollar, steps: 1},
    {chain: 'BSC', dexId: 'kyberswap', pay: dollar, receive: leaf, steps: 2},
    {chain: 'ETH', dexId: 'matcha_v2', pay: leaf, receive: WETH, steps: 2},
    {chain: 'ETH', dexId: 'WrapToken', pay: 'eth', receive: WETH, steps: 1},
  ] as const)('through $dexId on $chain delivers what it quoted', async ({chain, dexId, pay, receive, steps}) => {
    const trader = await newTrader(chain)
    const entry = (await trader.quote('2', pay, receive))[dexId]
    expect(Number(entry?.preExecResult?.gasUsdValue)).toBeGreaterThan(0)
    const before = await trader.balanceOf(receive)
    expect(await trader.mine(await trader.build(entry))).toEqual(Array(steps).fill('success'))
    // What is received is a token in every row, so gas costs don't blur the difference between the
    // balances, and it can be compared exactly.
    expect(String((await trader.balanceOf(receive)) - before)).toBe(entry?.data?.toTokenAmount)
  })

  it('has another price at each router, and one failure leaves the other quotes', async () => {
    const trader = await newTrader()
    const amounts = Object.values(await trader.quote('1', 'eth', dollar)).map(({data}) => Number(data?.toTokenAmount))
    expect(new Set(amounts).size).toBe(3)
    // Only one request fails, and which router it hits doesn't matter: sort puts undefined last,
    // so the two verified quotes come first in any case.
    await control.answer({path: '/v1/wallet/swap_quote', status: 500, times: 1})
    const entries = Object.values(await trader.quote('1', 'eth', dollar))
    expect(entries.map(({preExecResult}) => preExecResult?.isSdkPass).sort()).toEqual([true, true, undefined])
    expect(entries.filter(({hasFailed}) => hasFailed)).toHaveLength(1)
  })

  it('tells aggregators that know no route from those that could not be asked', async () => {
    const trader = await newTrader()
    const failures = async () => Object.values(await trader.quote('1', 'eth', dollar)).map(entry => entry.hasFailed)
    // An answer with an error code from the aggregator means that there is no route and is not a
    // failure. The empty body further down gives neither a quote nor a reason, and does count as
    // one. Without a number of times, an answer holds for all three routers.
    await control.answer({path: '/v1/wallet/swap_quote', body: {error_code: 400, error_msg: 'No route'}})
    expect(await failures()).toEqual([undefined, undefined, undefined])
    await control.answer({path: '/v1/wallet/swap_quote', body: {}})
    expect(await failures()).toEqual([true, true, true])
  })

  it('reads gas a second time, has no result after that, and needs none while the balance is short', async () => {
    const trader = await newTrader()
    // One failure is made good by the second reading. Once every reading fails, the quote keeps
    // its data but has no result, and so cannot be built.
    await control.answer({path: '/v2/wallet/gas_market', status: 500, times: 1})
    expect((await trader.quote('1', 'eth', WETH)).WrapToken?.preExecResult).toBeDefined()
    await control.answer({path: '/v2/wallet/gas_market', status: 500})
    expect((await trader.quote('1', 'eth', WETH)).WrapToken).toMatchObject({data: {}, preExecResult: undefined})
    // The gas market still fails at this point, so a result shows that a short balance skips the
    // gas reading: gas is 0 and no approval is asked for.
    const {kyberswap} = await trader.quote('99999', dollar, 'eth', {inSufficient: true})
    expect(kyberswap?.preExecResult).toMatchObject({isSdkPass: true, gasUsed: 0, shouldApproveToken: false})
  })

  it.each(['router', 'amount', 'minimum', 'receiver'] as const)('fails verification with a tampered %s', async what => {
    const trader = await newTrader()
    // All three routers are falsified in the same way, so one request for quotes shows how each is
    // verified. For the third, a false router address is still noticed, as that takes no reading
    // of its call data.
    for (const dexId of ['1inch_v6', 'kyberswap', 'matcha_v2'] as const) await control.tamperWithQuotes(dexId, what)
    const entries = Object.values(await trader.quote('100', dollar, 'eth'))
    // The third router's call data cannot be read.
    expect(entries.map(({preExecResult}) => preExecResult?.isSdkPass)).toEqual([false, false, what !== 'router'])
  })

  it('is explained to the signer as its call data has it', async () => {
    const trader = await newTrader()
    // This router's false receiver passes verification, so the transaction can be built at all.
    // The explanation is then what shows the signer that the money goes to someone else.
    await control.tamperWithQuotes('matcha_v2', 'receiver')
    const [tx] = await trader.build((await trader.quote('1', 'eth', dollar)).matcha_v2)
    const data = {pay_token: {id: 'eth', amount: 1}, receive_token: {id: dollar}, receiver: PARTIES.scammer}
    expect(tx && (await explain(tx))).toMatchObject({type: 'swap_token', data})
  })

  it('reverts below its minimum, and the history follows each swap', async () => {
    const trader = await newTrader()
    const [first] = await trader.build((await trader.quote('1', 'eth', leaf))['1inch_v6'])
    if (!first) throw new Error('nothing was built')
    // With mining stopped the swap stays pending, which leaves time to see it in the history and
    // to move the price before it runs.
    await control.setMining(false)
    const tx_id = await trader.push(first)
    const quote = {
      pay_token_id: 'eth',
      pay_token_amount: 1,
      receive_token_id: leaf,
      receive_token_amount: 9,
      slippage: 0,
    }
    await openapi.postSwap({quote, dex_id: '1inch_v6', tx_id, tx: first})
    expect(await trader.swaps()).toMatchObject([{tx_id, status: 'Pending'}])
    // The quote allows a slippage of 1 percent. At a price 2 percent higher the swap would give
    // about 1 / 1.02 = 98 percent of the quoted amount, which is below the minimum of 99 percent.
    await control.movePrice(leaf, 1.02)
    await control.setMining(true)
    expect(await nodeOf(1).waitForTransactionReceipt({hash: tx_id})).toMatchObject({status: 'reverted'})
    // The 1000 are what the trader started with, so the reverted swap has delivered nothing.
    expect(await trader.balanceOf(leaf)).toBe(parseEther('1000'))

    const {kyberswap} = await trader.quote('300', dollar, 'eth')
    await trader.mine(await trader.build(kyberswap))
    // 300 dollars for about 0.1 ETH is a price near 3000. The precision of 2 digits accepts a
    // difference below 0.005.
    const actual = {pay_token_amount: 300, receive_token_amount: expect.closeTo(0.1, 2)}
    expect(await trader.swaps()).toMatchObject([{status: 'Finished', actual}, {status: 'Failed'}])
    // The list is newest first, so a start of 1 skips the finished swap and leaves the reverted
    // one.
    expect(await trader.swaps('1')).toMatchObject([{tx_id}])
  })
})

describe('a bridge', () => {
  /** Deposits on Ethereum for BNB Chain. */
  async function bridge(aggregator_id: string, payTokenId: string, payRawAmount: bigint, to_token_id: string) {
    const trader = await newTrader()
    const {account, chain} = trader
    const from = {from_chain_id: 'eth', from_token_id: payTokenId, from_token_raw_amount: String(payRawAmount)}
    const query = {
      ...from,
      aggregator_id,
      user_addr: account.address,
      to_chain_id: 'bsc',
      to_token_id,
      slippage: '0.01',
    }
    const [quote] = await openapi.getBridgeQuoteV2(query)
    if (!quote) throw new Error('there is no route')
    const {tx} = await openapi.getBridgeQuoteTxV2({...query, bridge_id: quote.bridge_id})
    const payment = {account, chain, payTokenId, payRawAmount: String(payRawAmount), spender: quote.approve_contract_id}
    // The need for approval is read for the spender that the quote names, and buildTrade gets it
    // along with the payment. Nothing has to remember the quote here, so that callback is empty.
    const trade = {...payment, ...(await readApprovalNeed(payment)), marks: {isBridge: true}, rememberQuote() {}}
    await trader.mine(await buildTrade({...trade, kind: 'bridge', call: {...tx, to: tx.to ?? ''}}))
    const transfers = async () =>
      (await openapi.getBridgeHistoryList({user_addr: account.address, start: 0, limit: 10})).history_list
    return {...trader, quote, tx, transfers}
  }

  it('pays out on the other chain by itself', async () => {
    const {account, quote, tx, transfers} = await bridge('junction', 'eth', parseEther('1'), 'bsc')
    expect(await explain(tx)).toMatchObject({type: 'cross_swap_token', data: {receive_token: {chain: 'bsc'}}})
    const completed = [
      {status: 'completed', actual: {pay_token_amount: 1, receive_token_amount: quote.to_token_amount}},
    ]
    // The payout comes some time after the deposit and without a call from the test, hence the
    // polling. Its 20 seconds fit into the 30 that the test has.
    await expect.poll(transfers, {timeout: 20_000}).toMatchObject(completed)
    expect(await nodeOf(56).getBalance(account)).toBe(parseEther('14.975'))
  }, 30_000)

  it.each([
    {settlement: 'deliver', status: 'completed', gains: ['-100', '99.9']},
    {settlement: 'refund', status: 'failed', gains: ['0', '0']},
  ] as const)('that is held ends once, as $status', async ({settlement, status, gains}) => {
    // Has to come before the deposit, or the bridge could pay out by itself before the pending
    // state is seen.
    await control.holdBridges()
    const {balanceOf, transfers} = await bridge('harbour', dollar, parseUnits('100', 6), dollar)
    expect(await transfers()).toMatchObject([{status: 'pending'}])
    // Settled twice at the same moment on purpose: a second payout would show as a gain of 199.8
    // instead of 99.9.
    await Promise.all([control.settleBridges(settlement), control.settleBridges(settlement)])
    expect(await transfers()).toMatchObject([{status}])
    // What a new address holds includes its loan.
    const untouched = await (await newTrader()).balanceOf(dollar)
    const balances = [await balanceOf(dollar, 1), await balanceOf(dollar, 56)]
    // Gains are for Ethereum first, then BNB Chain, in units of 6 decimals. A delivery takes 100
    // on one side and adds 99.9 on the other, while a refund leaves both as they were.
    expect(balances.map(balance => balance - untouched)).toEqual(gains.map(gain => parseUnits(gain, 6)))
  })
})
