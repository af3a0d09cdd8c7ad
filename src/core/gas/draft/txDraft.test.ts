// @vitest-environment happy-dom
import {BigNumber} from 'bignumber.js'
import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest'
import {customRPCService, customTestnetService, preferenceService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import {createTestnetChain} from '@/core/foundation/chains/createTestnetChain'
import {findChain} from '@/core/foundation/chains/findChain'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {requestETHRpc} from '@/core/provider/inApp/requestETHRpc'
import {alice, bob} from '@/core/provider/testRequests'
import {toGasChange} from '../fees'
import type {TxParams} from '../normalizeTxParams'
import {getRecommendGas} from '../recommendGas'
import {fast, GWEI, gasMarket, normal, slow} from '../testGas'
import {toQuantity} from '../units'
import {withAdvancedSettings, withGasChange, withRecommendedGas, withRecommendedNonce} from './draftChanges'
import {prepareTestnetTx, prepareTx, rememberGasChoice} from './prepareTx'
import {checkDraft, finalTx, type TxDraft, workingTx} from './TxDraft'
import {useExplainGas} from './useExplainGas'

// Spies set up in each test stand in for the market, the fee oracle and a custom network's node.
// The plain RPC module is replaced for the whole file.
vi.mock('@/core/provider/inApp/requestETHRpc')

const payment = {chainId: 1, from: alice.address, to: bob.address, value: '0x64'}
/**
 * The ratio applies to these estimates. The results below show it as 1.5: 60,000 becomes a limit
 * of 90,000.
 */
const estimate = (gas: number) => ({needRatio: true, gas: new BigNumber(gas), gasUsed: gas})
const FROM_DAPP = {isFromApp: false}

function prepare(fields: Partial<TxParams> = {}) {
  const request = {...payment, ...fields}
  const chain = findChain({id: request.chainId})
  if (!chain) throw new Error('no such chain')
  return prepareTx({request, chain, account: alice})
}

beforeEach(() => {
  // The remembered gas choice lives in the store and outlasts a test. Left there, it would decide
  // the next test's starting level.
  preferenceService.store.gasCache = {}
  // The balance of 1e15 wei is 0.001 token, which the rollup case relies on. Other methods answer
  // 0x7, hence the recommended nonce of 7.
  vi.mocked(requestETHRpc).mockImplementation(async ({method}) =>
    method === 'eth_getBalance' ? toQuantity(1e15) : '0x7',
  )
  vi.spyOn(openapi, 'gasMarketV2').mockImplementation(async ({customGas}) => gasMarket(customGas))
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.useRealTimers()
})

describe('fee and nonce', () => {
  // Nonce 3 and 9 Gwei differ from the chain's 7 and the market's 5, so each result tells which
  // source has won.
  const own = {nonce: '0x3', gasPrice: toQuantity(9 * GWEI)}

  // The second row has no `isCancel`. Paying the sender's own address makes it a cancellation,
  // whatever the case of the letters. It keeps the nonce, but a dapp's price still gives way to
  // the market's.
  it.each([
    ["a dapp's are replaced", own, '0x7', 5],
    ["a dapp's cancellation keeps its nonce", {...own, to: alice.address.replace('f', 'F')}, '0x3', 5],
    ["the app's send keeps its price", {...own, isSend: true}, '0x7', 9],
    ['a speed-up keeps both', {...own, isSpeedUp: true}, '0x3', 9],
    ['a cancellation with a max fee keeps both', {nonce: '0x3', maxFeePerGas: own.gasPrice, isCancel: true}, '0x3', 9],
  ])('%s', async (_, fields, nonce, gwei) => {
    const tx = finalTx(await prepare(fields))
    expect(tx).toMatchObject({nonce, maxFeePerGas: toQuantity(gwei * GWEI)})
    expect(tx).not.toHaveProperty('gasPrice')
  })

  // `withCustomPrice` takes only the time estimate from the market's custom level, so the 9 Gwei
  // of the request survive. With a higher price, the amount and the fee together could exceed the
  // balance.
  it('keep the price that Max has left room for, whatever price the market answers with', async () => {
    vi.spyOn(openapi, 'gasMarketV2').mockResolvedValue(gasMarket(0))
    const {maxFeePerGas} = finalTx(await prepare({gasPrice: own.gasPrice, isSend: true}))
    expect(maxFeePerGas).toBe(own.gasPrice)
  })

  it('do without the prices that the market lacks', async () => {
    const market = vi.spyOn(openapi, 'gasMarketV2').mockResolvedValue([slow, fast])
    expect((await prepare()).selectedGas).toMatchObject(fast)
    // Without a custom level from the market, NO_ESTIMATE fills in the timing and the request
    // supplies the price.
    expect(finalTx(await prepare({...own, isSpeedUp: true})).maxFeePerGas).toBe(own.gasPrice)
    // `withCustomPrice` still adds a custom level to an empty list. With no price chosen by
    // anyone, that level must not become the starting fee.
    market.mockResolvedValue([])
    await expect(prepare()).rejects.toThrow('no prices')
  })

  it('start from the last choice, unless that was made for a swap', async () => {
    // Prepares, picks a level and remembers it, as signing would. The next `prepare` then reads
    // that choice from the store.
    const choose = async (gas = fast, fields = {}) =>
      rememberGasChoice(withGasChange(await prepare(fields), toGasChange(gas)))
    await choose()
    await choose(normal, {isSwap: true})
    expect((await prepare()).selectedGas.level).toBe('fast')
    await choose({...normal, level: 'custom', price: 1234})
    expect((await prepare()).selectedGas).toMatchObject({level: 'custom', price: 1234})
    // A remembered level that the market no longer offers falls back to normal.
    await choose({...normal, level: 'gone'})
    expect((await prepare()).selectedGas.level).toBe('normal')
  })

  // The price is 5 Gwei. A tip of 1 stays, 0 stands for the whole price, and 6 is cut to 5 because
  // nodes refuse a tip above the price.
  it.each([
    [GWEI, GWEI],
    [0, 5 * GWEI],
    [6 * GWEI, 5 * GWEI],
  ])('a tip of %d is signed as %d', async (maxPriorityFee, signed) => {
    const draft = withGasChange(await prepare(), {...normal, maxPriorityFee})
    expect(finalTx(draft).maxPriorityFeePerGas).toBe(toQuantity(signed))
  })

  const eighth = {mined: 8, recommendNonce: '0x8'}

  it('a nonce follows the recommendation until it is chosen by hand', async () => {
    // Nonce 7 is what the draft already has, so confirming it does not count as a choice and the
    // nonce moves on to 8.
    const draft = withAdvancedSettings(await prepare(), {gasLimit: 30_000, nonce: 7})
    expect(withRecommendedNonce(draft, eighth).nonce).toBe('0x8')
    // Zero is a nonce like any other. It has to be kept as chosen, not taken for a missing value.
    const chosen = withAdvancedSettings(draft, {gasLimit: 30_000, nonce: 0})
    expect(finalTx(withRecommendedNonce(chosen, eighth)).nonce).toBe('0x0')
  })

  it('a speed-up never gets another nonce', async () => {
    // The 7 is dropped because a replacement keeps its nonce of 3, while the gas limit from the
    // same form is applied.
    const draft = withAdvancedSettings(await prepare({...own, isSpeedUp: true}), {gasLimit: 30_000, nonce: 7})
    expect(finalTx(withRecommendedNonce(draft, eighth))).toMatchObject({nonce: '0x3', gas: toQuantity(30_000)})
    await expect(prepare({isSpeedUp: true})).rejects.toThrow('needs the nonce')
  })

  it("a speed-up outbids the pending transaction's tip, also at a level with a lower one", async () => {
    const custom = {...normal, level: 'custom', price: 9 * GWEI}
    vi.spyOn(openapi, 'gasMarketV2').mockResolvedValue([normal, fast, custom])
    // The request brings a tip of 4 Gwei, while normal and fast offer 1 and 2. `withLeastTip` runs
    // both when the draft is made and when the level changes, so neither path can go below 4.
    const draft = await prepare({...own, maxPriorityFeePerGas: toQuantity(4 * GWEI), isSpeedUp: true})
    const outbid = {maxPriorityFeePerGas: toQuantity(4 * GWEI)}
    expect(finalTx(draft)).toMatchObject(outbid)
    expect(finalTx(withGasChange(draft, toGasChange(fast)))).toMatchObject(outbid)
  })
})

describe('gas limit', () => {
  it("replaces a dapp's, keeps the app's if that is enough, and stays once it is set", async () => {
    const draft = await prepare({gas: '0x6000'})
    // 0x6000 is 24,576. An estimate of exactly that much is still covered, so the app's own limit
    // stays without the ratio.
    expect(withRecommendedGas(draft, estimate(0x6000), {isFromApp: true}).gasLimit).toBe('0x6000')
    // 33,333 is more than 24,576, so the app's limit gives way: 33,333 times 1.5 is 49,999.5,
    // which becomes 50,000.
    expect(Number(withRecommendedGas(draft, estimate(33_333), {isFromApp: true}).gasLimit)).toBe(50_000)
    const estimated = withRecommendedGas(draft, estimate(33_333), FROM_DAPP)
    // A later, lower estimate updates the recommendation only. The limit that is already set
    // stays.
    expect(Number(finalTx(withRecommendedGas(estimated, estimate(21_000), FROM_DAPP)).gas)).toBe(50_000)
    expect(workingTx(estimated).gas).toBe('0x6000')
  })

  // The sources are tried in order: the estimate, the request's own gas (0x7530 is 30,000), the
  // history of similar calls, then a fixed amount. The second row gives 30,000 times 1.5, or
  // 45,000, and ignores the history.
  it.each([
    {gas: 60_000, own: '0x7530', similar: 40_000, limit: 90_000},
    {gas: 0, own: '0x7530', similar: 40_000, limit: 45_000},
    {gas: 0, own: '0x0', similar: 40_000, limit: 60_000},
    {gas: 0, own: '0x0', similar: undefined, limit: 1_000_000},
  ])('is $limit from estimate $gas, own $own and history $similar', async ({gas, own, similar, limit}) => {
    const history = vi.spyOn(openapi, 'historyGasUsed').mockRejectedValue(new Error('down'))
    if (similar) history.mockResolvedValue({gas_used: similar})
    const draft = await prepare({gas: own})
    const recommended = await getRecommendGas({gas, gasUsed: gas, tx: workingTx(draft)})
    expect(Number(withRecommendedGas(draft, recommended, FROM_DAPP).gasLimit)).toBe(limit)
  })

  // A node that refuses to estimate leads to 2,000,000 without the ratio. With it, the limit would
  // be 3,000,000.
  it.each([
    ['33333', 50_000],
    [undefined, 2_000_000],
  ])('on a custom network, estimate %s gives %d and a plain gas price', async (gas, limit) => {
    const chain = createTestnetChain({id: 31337, name: 'Play', nativeTokenSymbol: 'PLAY', rpcUrl: 'http://node.test'})
    const token = {id: '', chainId: chain.id, symbol: 'PLAY', decimals: 18, amount: 1, rawAmount: `1${'0'.repeat(18)}`}
    vi.spyOn(customTestnetService, 'getToken').mockResolvedValue(token)
    vi.spyOn(customTestnetService, 'getTransactionCount').mockResolvedValue(0)
    vi.spyOn(customTestnetService, 'getGasMarket').mockResolvedValue(gasMarket())
    const node = vi.spyOn(customTestnetService, 'estimateGas').mockRejectedValue(new Error('reverts'))
    if (gas) node.mockResolvedValue(gas)

    // Neither the gas nor the max fee of the request may reach the result: the node's estimate and
    // a plain gas price replace them.
    const request = {...payment, chainId: chain.id, gas: '0x6000', maxFeePerGas: '0x1'}
    const draft = await prepareTestnetTx({request, chain, account: alice})
    expect(finalTx(draft)).toMatchObject({nonce: '0x0', gas: toQuantity(limit), gasPrice: toQuantity(5 * GWEI)})
    expect(checkDraft(draft, {maxGasCostAmount: new BigNumber(0.9)})).toEqual([])
  })
})

const useCost = (draft: TxDraft) => useExplainGas({draft, nativeTokenPrice: 2000, account: alice, isReady: true})

describe('cost on a rollup', () => {
  const OP = 10
  const oracle = () => vi.spyOn(customRPCService, 'defaultEthRPC')

  async function renderCost() {
    const draft = withRecommendedGas(await prepare({chainId: OP}), estimate(100_000), FROM_DAPP)
    // The draft is prepared in real time. The fake clock then lets a test step through the wait
    // before the oracle is asked again.
    vi.useFakeTimers()
    return {draft, ...renderQuery(useCost, draft)}
  }

  it('includes the L1 fee, and follows a new price even when the oracle then fails', async () => {
    // Only the first read succeeds. The new price makes a new query key, so the second read fails
    // and the last known fee has to stand in.
    oracle().mockResolvedValueOnce(toQuantity(1e14)).mockRejectedValue(new Error('down'))
    const {draft, result, rerender} = await renderCost()
    expect(result.current.isExplainingGas).toBe(true)
    await pass(1)
    // 100,000 gas at 5 Gwei is 5e14 wei. With the L1 fee of 1e14 that is 0.0006 token, or 1.2
    // dollars at 2000.
    expect(result.current.gasCostUsd.toFixed()).toBe('1.2')
    expect(checkDraft(draft, result.current)).toEqual([])

    const dearer = withGasChange(draft, toGasChange(fast))
    rerender(dearer)
    await pass(1)
    // The whole limit costs 1.2e15 wei at the fast price, plus the 1e14 kept from before. That
    // exceeds the balance of 1e15, hence the error.
    expect(result.current.maxGasCostAmount.toFixed()).toBe('0.0013')
    expect(checkDraft(dearer, result.current)).toMatchObject([{code: 3001}])
  })

  it('is not known until the oracle gives a number', async () => {
    // "0x" is no number, so `readL1Fee` throws and the query ends in an error instead of a fee.
    oracle().mockResolvedValue('0x')
    const {result} = await renderCost()
    await pass(1)
    expect(result.current).toMatchObject({isCostUnknown: true, isExplainingGas: false})

    oracle().mockResolvedValue(toQuantity(1e14))
    // Just over the three seconds after which a failed read is repeated.
    await pass(3100)
    expect(result.current.isCostUnknown).toBe(false)
  })
})
