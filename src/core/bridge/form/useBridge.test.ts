// @vitest-environment happy-dom
import {act, cleanup} from '@testing-library/react'
import {numberToHex, parseEther} from 'viem/utils'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {customRPCService} from '@/core/container'
import {HttpError} from '@/core/foundation/api/fetchBody'
import {openapi} from '@/core/foundation/api/openapi'
import type {BridgeHistoryRecord, BridgeQuoteQuery} from '@/core/foundation/api/records/bridge'
import type {BridgeParams} from '@/core/foundation/navigation/RouteParams'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {sleep} from '@/core/foundation/sleep'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {renewBalances} from '@/core/portfolio/balances/renewBalances'
import {getERC20Allowance} from '@/core/provider/apiProvider'
import {alice} from '@/core/provider/testRequests'
import {chooseSlippage} from '@/core/trade/slippage'
import {dollarOn, offerOf} from '../quotes/testRoutes'
import {type BridgeForm, useBridge} from './useBridge'

vi.mock('@/core/provider/apiProvider', {spy: true})

const FROM_DOLLAR: BridgeParams = {chainEnum: 'ETH', tokenId: dollarOn('eth').id}
const COIN = tokenOf('eth', {raw_amount_hex_str: numberToHex(parseEther('2'))})

/** "generous" pays out more, but less once its gas is counted. */
async function offer({aggregator_id: id, from_token_id, from_token_raw_amount}: BridgeQuoteQuery) {
  const amount = Number(from_token_raw_amount) / (from_token_id === COIN.id ? 1e18 : 1e6)
  return [id === 'generous' ? offerOf(id, amount, {gas_fee: {usd_value: 2}}) : offerOf(id, amount - 1)]
}

const after = <Answer>(ms: number, answer: Answer) => sleep(ms).then(() => answer)

beforeEach(() => {
  vi.useFakeTimers()
  const aggregators = ['generous', 'cheap'].map(id => offerOf(id, 0).aggregator)
  vi.spyOn(openapi, 'getBridgeAggregatorList').mockResolvedValue(aggregators)
  vi.spyOn(openapi, 'getBridgeSupportChainV2').mockResolvedValue(['eth', 'bsc', 'arb'])
  vi.spyOn(openapi, 'getBridgeHistoryList').mockResolvedValue({history_list: [], total_cnt: 0})
  vi.spyOn(openapi, 'getRecommendBridgeToChain').mockResolvedValue({to_chain_id: 'bsc'})
  vi.spyOn(openapi, 'getToken').mockImplementation(async (_owner, chain, id) => (id === 'eth' ? COIN : dollarOn(chain)))
  vi.spyOn(openapi, 'isSameBridgeToken').mockResolvedValue([{is_same: true}])
  vi.spyOn(openapi, 'getBridgeQuoteV2').mockImplementation(offer)
  vi.mocked(getERC20Allowance).mockResolvedValue('10000000')
})

afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/** A read starts only once the answer before it is drawn, so the clock moves in steps. */
async function settle() {
  for (let step = 0; step < 5; step++) await pass(100)
}

async function open(params: BridgeParams) {
  const {result} = renderQuery(() => useBridge({account: alice, params, isFocused: true}), undefined)
  await settle()
  const change = (action: (form: BridgeForm) => void) => act(() => action(result.current))
  return {form: () => result.current, change, type: (text: string) => change(({paid}) => paid.handleAmountChange(text))}
}

async function openQuoted() {
  const opened = await open(FROM_DOLLAR)
  opened.change(form => form.setToToken(dollarOn('bsc')))
  await settle()
  opened.type('10')
  await settle()
  const pickGenerous = () =>
    opened.change(({quoteList: [generous], setSelectedBridgeQuote}) => generous && setSelectedBridgeQuote(generous))
  return {...opened, pickGenerous, request: () => opened.form().order?.request}
}

it('selects the best route after gas, and quotes a picked one anew for every amount and slippage', async () => {
  const {form, change, type, pickGenerous, request} = await openQuoted()
  expect(request()).toMatchObject({query: {aggregator_id: 'cheap', slippage: '0.005'}, shouldApprove: false})

  pickGenerous()
  type('20')
  expect(form()).toMatchObject({order: undefined, selectedBridgeQuote: undefined, quoteLoading: true})
  await settle()
  expect(request()).toMatchObject({
    query: {aggregator_id: 'generous', from_token_raw_amount: '20000000'},
    info: {to_token_amount: 20},
    shouldApprove: true,
  })

  change(({slippage}) => chooseSlippage(slippage, '2'))
  expect(request()).toBeUndefined()
  await settle()
  expect(request()?.query).toMatchObject({aggregator_id: 'generous', slippage: '0.02'})

  type('')
  type('101')
  await settle()
  expect(form()).toMatchObject({isBestQuote: true, inSufficient: true, noQuote: false, order: undefined})
})

it('leaves it to the person to choose a route that promises far more than it takes', async () => {
  const {form, change, pickGenerous, request} = await openQuoted()
  const routes = vi.mocked(openapi.getBridgeQuoteV2)
  routes.mockImplementation(async ({aggregator_id: id}) => [offerOf(id, id === 'generous' ? 99.9 : 9)])
  change(({retry}) => retry())
  await settle()
  expect(request()?.query.aggregator_id).toBe('cheap')

  routes.mockImplementation(async ({aggregator_id: id}) => [offerOf(id, 99.9)])
  change(({retry}) => retry())
  await settle()
  expect(form()).toMatchObject({order: undefined, awaitsChoice: true, noQuote: false})
  pickGenerous()
  expect(request()?.query.aggregator_id).toBe('generous')
})

it('never shows the late answer for an earlier amount', async () => {
  const {form, type} = await openQuoted()
  vi.mocked(openapi.getBridgeQuoteV2).mockImplementationOnce(query => after(5000, query).then(offer))
  type('50')
  await settle()
  type('20')
  await settle()
  await pass(5000)
  expect(form().quoteList.map(quote => quote.to_token_amount)).toEqual([20, 19])
})

it('offers no route before all have answered, also when the amount was another one for a moment', async () => {
  const {form, type, request} = await openQuoted()
  vi.mocked(openapi.getBridgeQuoteV2).mockImplementation(query =>
    after(query.aggregator_id === 'cheap' ? 1000 : 0, query).then(offer),
  )
  type('20')
  await settle()
  expect(form().quoteList).toHaveLength(1)
  type('2')
  type('20')
  expect(request()).toBeUndefined()
  await pass(1000)
  await settle()
  expect(request()?.query.aggregator_id).toBe('cheap')
})

it('asks again after 30 seconds, and drops even a picked quote whose allowance can no longer be read', async () => {
  const {form, pickGenerous, request} = await openQuoted()
  pickGenerous()
  vi.mocked(getERC20Allowance).mockRejectedValueOnce(new Error('down'))
  await pass(29_000)
  expect(request()?.query.aggregator_id).toBe('generous')
  await pass(1000)
  await settle()
  expect(form().quoteList).toHaveLength(1)
  expect(request()?.query.aggregator_id).toBe('cheap')
})

it('tells a failure until the next run has ended, and never as a missing route', async () => {
  vi.mocked(openapi.getBridgeQuoteV2).mockRejectedValue(new HttpError('timeout', 'down'))
  const {form, change} = await openQuoted()
  change(({retry}) => retry())
  expect(form()).toMatchObject({quoteLoading: true, quoteFailed: true, noQuote: false})
  vi.mocked(openapi.getBridgeQuoteV2).mockImplementation(offer)
  await settle()
  expect(form()).toMatchObject({quoteFailed: false, noQuote: false})
})

it('does not quote a token that a route has named until its record has come', async () => {
  vi.mocked(openapi.getToken).mockImplementation((_owner, chain) => after(chain === 'eth' ? 5000 : 0, dollarOn(chain)))
  const {form, request} = await openQuoted()
  expect(form()).toMatchObject({pay: {token: undefined}, quoteLoading: true})
  expect(openapi.getBridgeQuoteV2).not.toHaveBeenCalled()
  await pass(5000)
  await settle()
  await settle()
  expect(request()?.query.from_token_raw_amount).toBe('10000000')
})

it('takes no token before its contract had a few seconds to tell its decimals', async () => {
  vi.spyOn(customRPCService, 'defaultEthRPC').mockImplementation(() =>
    after(5000, null).then(() => Promise.reject(new Error('down'))),
  )
  const {request} = await openQuoted()
  expect(request()).toBeUndefined()
  await pass(5000)
  expect(request()?.query.from_token_raw_amount).toBe('10000000')
})

it('takes an empty answer for a token as a failed read', async () => {
  vi.mocked(openapi.getToken).mockResolvedValue(JSON.parse('null'))
  const {form} = await openQuoted()
  expect(form()).toMatchObject({pay: {isError: true}, quoteLoading: false, order: undefined})
})

it('shows what a bridge has paid out while the form stayed open', async () => {
  const {form} = await openQuoted()
  const arrived = {...dollarOn('bsc'), amount: 7}
  vi.mocked(openapi.getToken).mockImplementation(async (_owner, chain) => (chain === 'bsc' ? arrived : dollarOn(chain)))
  act(renewBalances)
  await settle()
  expect(form().receive.token?.amount).toBe(7)
})

it('suggests another chain than the one that is paid from, also after a change of that', async () => {
  const latest = {to_token: dollarOn('bsc')} as BridgeHistoryRecord
  vi.mocked(openapi.getBridgeHistoryList).mockResolvedValue({history_list: [latest], total_cnt: 1})
  vi.mocked(openapi.getRecommendBridgeToChain).mockResolvedValue({to_chain_id: 'arb'})
  const {form, change} = await open({})
  expect(form()).toMatchObject({fromChain: {enum: 'ETH'}, toChain: {enum: 'BSC'}})
  change(({switchFromChain}) => switchFromChain('BSC'))
  await settle()
  expect(form()).toMatchObject({fromChain: {enum: 'BSC'}, toChain: {enum: 'ARBITRUM'}})
})

it('keeps what the person has entered when the suggestions come late, but no amount for an unbridged chain', async () => {
  vi.mocked(openapi.getBridgeSupportChainV2).mockImplementation(() => after(2000, ['eth', 'bsc', 'arb']))
  vi.mocked(openapi.getRecommendBridgeToChain).mockImplementation(() => after(2000, {to_chain_id: 'bsc'}))
  const {form, change, type} = await open({})
  change(({switchToChain}) => switchToChain('ARBITRUM'))
  type('1')
  await pass(3000)
  await settle()
  expect(form()).toMatchObject({fromChain: {enum: 'ETH'}, toChain: {enum: 'ARBITRUM'}, paid: {amount: '1'}})

  change(({switchToChain}) => switchToChain('POLYGON'))
  expect(form()).toMatchObject({isSupportedChain: false, paid: {amount: ''}})
})

it('leads to an outside dapp only once both chains are chosen', async () => {
  vi.mocked(openapi.getBridgeSupportChainV2).mockResolvedValue(['bsc'])
  vi.mocked(openapi.getRecommendBridgeToChain).mockResolvedValue({to_chain_id: 'eth'})
  const {form, change} = await open(FROM_DOLLAR)
  expect(form()).toMatchObject({toChain: undefined, isSupportedChain: true})
  change(({switchToChain}) => switchToChain('BSC'))
  expect(form().isSupportedChain).toBe(false)
})

it('takes the maximum of a coin only once it can leave the reserve for gas', async () => {
  const normal = {level: 'normal', price: 20e9, front_tx_count: 0, estimated_seconds: 0, base_fee: 0} as const
  vi.spyOn(openapi, 'gasMarketV2').mockImplementation(() => after(2000, [{...normal, priority_price: null}]))
  const {form, change} = await open({})
  change(({setToToken}) => setToToken(dollarOn('bsc')))
  change(({handleMax}) => handleMax())
  expect(form().paid.amount).toBe('')
  await pass(2000)
  change(({handleMax}) => handleMax())
  await settle()
  expect(form().order?.request).toMatchObject({info: {from_token_amount: '1.98'}, gasPrice: 20e9})
})
