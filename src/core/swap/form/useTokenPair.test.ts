// @vitest-environment happy-dom
import {act, cleanup} from '@testing-library/react'
import {numberToHex, parseEther} from 'viem/utils'
import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest'
import {preferenceService, swapService} from '@/core/container'
import {openapi} from '@/core/foundation/api/openapi'
import type {TokenItem} from '@/core/foundation/api/TokenItem'
import {EVENTS, eventBus} from '@/core/foundation/events/eventBus'
import type {SwapParams} from '@/core/foundation/navigation/RouteParams'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {alice} from '@/core/provider/testRequests'
import {DEX_ENUM} from '@/core/trade/dexes'
import {chooseSlippage} from '@/core/trade/slippage'
import {getChainDefaultToken} from '@/core/trade/tradeTokens'
import {pretendAppState} from '@/platform/appState'
import {type AllQuotesQuestion, getAllQuotes} from '../quotes/getAllQuotes'
import type {SwapQuoteEntry} from '../quotes/SwapQuoteEntry'
import {dollarToken, entryOf} from '../quotes/testQuotes'
import {getSpender} from '../whitelists'
import {isSlippageHigh, shownOf, swapOrderOf} from './swapOrder'
import {useTokenPair} from './useTokenPair'

// Vitest hoists this above the imports, so the form gets the mocked getAllQuotes, and each test
// decides when a run is answered.
vi.mock('../quotes/getAllQuotes')

const {ONEINCH: BEST, KYBERSWAP: SECOND} = DEX_ENUM
const OFFERS = [entryOf(SECOND, 99), entryOf(BEST, 100)]
/**
 * With swapAgain and no tokenId, the route fills both sides by id: the coin is paid and the dollar
 * token received.
 */
const PAIR: SwapParams = {swapAgain: true, chainEnum: 'ETH', swapTokenId: ['eth', dollarToken().id]}

/**
 * The coin balance that readToken reports. A change reaches the form only when the token is read
 * again.
 */
let coins: string
/**
 * One entry for each call of getAllQuotes, in order, with what was asked. The run stays open until
 * its end() is called.
 */
let runs: (AllQuotesQuestion & {end(): void})[]

async function readToken(_owner: string, _chain: string, id: string): Promise<TokenItem> {
  const coin = {...getChainDefaultToken('ETH'), price: 3000, raw_amount_hex_str: numberToHex(parseEther(coins))}
  return id === 'eth' ? coin : dollarToken()
}

// The swapService outlives a single test, so automatic slippage is switched on again here. The
// suggested 0.007 is a fraction, which the form asks with as 0.7 percent.
beforeEach(() => {
  vi.useFakeTimers()
  coins = '2'
  runs = []
  swapService.setAutoSlippage(true)
  vi.mocked(getAllQuotes).mockImplementation(asked => new Promise(end => runs.push({...asked, end: () => end([])})))
  vi.spyOn(openapi, 'getToken').mockImplementation(readToken)
  vi.spyOn(openapi, 'getSupportedDEXList').mockResolvedValue({dex_list: [BEST, SECOND]})
  vi.spyOn(openapi, 'suggestSlippage').mockResolvedValue({suggest_slippage: 0.007})
  vi.spyOn(openapi, 'checkSlippage').mockResolvedValue({is_valid: true, suggest_slippage: 0})
  setGasPrice(20e9)
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
  vi.restoreAllMocks()
})

/**
 * The price is in wei, so 20e9 is 20 gwei. Calling it again during a test changes what the next
 * read of the gas market gives.
 */
function setGasPrice(price: number) {
  const level = {front_tx_count: 0, estimated_seconds: 0, base_fee: 0, priority_price: null}
  vi.spyOn(openapi, 'gasMarketV2').mockResolvedValue([{...level, level: 'normal', price}])
}

/**
 * The 10 ms let the mocked token and gas reads arrive before the form is used. form() and order()
 * look at the latest render each time, so call them again after every change.
 */
async function openForm(params = PAIR) {
  const {result, rerender} = renderQuery(account => useTokenPair({account, params, isFocused: true}), alice)
  await pass(10)
  return {
    form: () => result.current,
    order: () => swapOrderOf(result.current, params, false),
    type: (amount: string) => act(() => result.current.paid.handleAmountChange(amount)),
    switchAccount: rerender,
  }
}

/** Lets the quiet period pass and answers the run that follows. */
async function quote(entries: SwapQuoteEntry[] = OFFERS) {
  // 1010 ms is just over the usual quiet period of 1000 ms. Exactly one new run must have started
  // by then, so a run too many or too few fails here.
  const count = runs.length
  await pass(1010)
  expect(runs).toHaveLength(count + 1)
  await answer(count, entries)
}

/**
 * A run counts as ended only 300 ms after its last answer, hence the wait of 310 ms. The index
 * allows a run that has been superseded to be answered late.
 */
async function answer(index: number, entries: SwapQuoteEntry[]) {
  for (const entry of entries) runs[index]?.setQuote?.(entry)
  runs[index]?.end()
  await pass(310)
}

describe('quotes', () => {
  it('are asked once the typing pauses, show as they come, and the best is offered when all are in', async () => {
    const {form, order, type} = await openForm()
    type('0.1')
    // 900 ms is short of the quiet period, and the second keystroke starts it anew. So 0.1 is
    // never asked, and the only run is for 0.15.
    await pass(900)
    type('0.15')
    await pass(1010)
    expect(runs).toMatchObject([{payAmount: '0.15', slippage: '0.7'}])

    runs[0]?.setQuote?.(entryOf(SECOND, 99))
    await pass(10)
    expect(form().quoteList).toHaveLength(1)
    // A quote is listed as soon as it comes, but nothing can be signed until the run has ended.
    expect(order()).toBeUndefined()
    await answer(0, [entryOf(BEST, 100)])
    expect(order()).toMatchObject({
      request: {spender: getSpender(BEST, 'ETH')},
      record: {dexId: BEST, fromAmount: 0.15, toAmount: 100, slippage: 0.007},
    })
  })

  it('go with the keystroke, also one picked by hand, and late ones never show', async () => {
    const {form, order, type} = await openForm()
    type('1')
    await quote()
    act(() => form().setActiveProvider(entryOf(SECOND, 99)))
    expect(order()?.record.dexId).toBe(SECOND)

    // The amount belongs to the subject of the run, so a new one empties the list at once and
    // drops the hand-picked provider too.
    type('1.1')
    expect(form()).toMatchObject({quoteList: [], currentProvider: undefined, quoteLoading: true})
    await pass(1010)
    type('1.2')
    await quote([entryOf(SECOND, 120)])
    // Run 0 asked for 1, run 1 for 1.1 and run 2 for 1.2. The 999 comes from run 1, after run 2
    // has ended, and would win if it were let in.
    await answer(1, [entryOf(BEST, 999)])
    expect(form().quoteList).toHaveLength(1)
    expect(order()?.record).toMatchObject({fromAmount: 1.2, toAmount: 120})
  })

  it('stay listed but cannot be signed while another slippage is asked, and a pick does not outlast that', async () => {
    const {form, order, type} = await openForm()
    type('1')
    await quote()
    // Slippage is one of the terms and not of the subject, so the old quotes stay in the list,
    // marked as loading. The pick made meanwhile is gone when the new run ends, and the 98 of the
    // only answer counts.
    act(() => chooseSlippage(form().slippage, '5'))
    act(() => form().setActiveProvider(entryOf(SECOND, 99)))
    expect(form().quoteList).toMatchObject([{loading: true}, {loading: true}])
    expect(order()).toBeUndefined()

    await quote([entryOf(BEST, 98)])
    expect(form().quoteList).toHaveLength(1)
    expect(order()?.record).toMatchObject({dexId: BEST, toAmount: 98, slippage: 0.05})
  })

  it('tell the slippage that they were asked with when the suggestion fails', async () => {
    const {form, type} = await openForm()
    type('1')
    await quote()
    // The rejected suggestion is caught, and the run asks with the slippage in effect, here 3
    // percent. quotedSlippage must tell that same value.
    vi.mocked(openapi.suggestSlippage).mockRejectedValue(new Error('down'))
    act(() => form().refresh.again())
    await quote()
    expect([runs[1]?.slippage, form().quotedSlippage]).toEqual(['3', '3'])
  })

  it('are asked with no more slippage than can be typed, and never promise less for it', async () => {
    // A suggestion of 1 means 100 percent, and is cut to 50.
    vi.mocked(openapi.suggestSlippage).mockResolvedValue({suggest_slippage: 1})
    const {form, order, type} = await openForm()
    type('1')
    await quote()
    expect([runs[0]?.slippage, form().quotedSlippage, isSlippageHigh(form())]).toEqual(['50', '50', true])
    const pressed = order()
    expect(pressed && shownOf(pressed.request).receives).toMatchObject({amount: 90})

    // The same 50 percent, now chosen by hand, still counts as high. For a wrap pair it does not.
    act(() => chooseSlippage(form().slippage, '50'))
    await quote()
    expect([isSlippageHigh(form()), isSlippageHigh({...form(), isWrapToken: true})]).toEqual([true, false])
  })

  it('are renewed after 20 seconds, but by nothing while they are being signed', async () => {
    const {form, order, type} = await openForm()
    type('1')
    await quote()
    // The 20 seconds count from the end of the run, about 10 ms before this line. After 19,900 ms
    // the quotes still hold, and 200 ms later they have expired and the next quiet period is under
    // way.
    await pass(19_900)
    expect(form().quoteLoading).toBe(false)
    await pass(200)
    await quote()

    // While signing is held, neither the reload event, nor the release of another hold, nor a
    // minute of waiting may change the order. Releasing the signing hold itself lets a new run
    // start.
    act(() => form().refresh.hold('signing'))
    const pressed = order()
    act(() => void eventBus.emit(EVENTS.RELOAD_TX, {addressList: []}))
    act(() => form().refresh.release('confirmation'))
    await pass(60_000)
    expect(order()).toEqual(pressed)
    act(() => form().refresh.release('signing'))
    await quote()
  })

  it('are asked again on waking if the phone fell asleep while they were asked', async () => {
    const {order, type} = await openForm()
    type('1')
    await pass(1010)
    act(() => pretendAppState('background'))
    // This moves the clock by three hours without running any timers, as when a phone sleeps. The
    // answers to run 0 are then dropped, and with the 310 ms inside answer() the 700 ms make up
    // the 1010 ms until run 1 starts.
    vi.setSystemTime(Date.now() + 3 * 3_600_000)
    act(() => pretendAppState('active'))
    await answer(0, OFFERS)
    expect(order()).toBeUndefined()
    await pass(700)
    await answer(1, OFFERS)
    expect(order()).toBeDefined()
  })

  it('of hours ago lie under no dialog once the phone wakes up', async () => {
    const {form, type} = await openForm()
    type('1')
    await quote()
    act(() => form().refresh.hold('confirmation'))
    act(() => pretendAppState('background'))
    act(() => pretendAppState('active'))
    expect(form()).toMatchObject({quoteLoading: true, refresh: {isConfirming: false}})
  })

  it('that failed, or that nobody has, are told until the next run has ended, but not for another amount', async () => {
    const {form, type} = await openForm()
    type('1')
    await quote([{name: BEST, isDex: true, hasFailed: true}])
    // Asking again keeps the verdict of the last run in sight while the new one loads. An empty
    // run then turns it from failed into no quote, and another amount clears both at once.
    act(() => form().refresh.again())
    expect(form()).toMatchObject({quoteLoading: true, quoteFailed: true, noQuote: false})
    await quote([])
    act(() => form().refresh.again())
    expect(form()).toMatchObject({quoteLoading: true, quoteFailed: false, noQuote: true})
    type('1.1')
    expect(form()).toMatchObject({quoteFailed: false, noQuote: false})
  })

  it('that were made for a short balance are not signed once it suffices', async () => {
    const {form, order, type} = await openForm()
    type('3')
    await quote()
    // 3 coins of a balance of 2 would be 150 percent, so the slider stops at 100. There is a best
    // quote but no order. With 5 coins inSufficient turns false, which is part of the subject, so
    // a fresh run is needed.
    expect([form().currentProvider?.name, form().slider, order()]).toEqual([BEST, 100, undefined])
    coins = '5'
    act(() => form().refresh.again())
    await pass(10)
    await quote()
    expect(runs.map(run => run.inSufficient)).toEqual([true, false])
    expect(order()).toBeDefined()
  })

  it('wait five seconds after the eleventh run within half a minute', async () => {
    const {type} = await openForm()
    // Each round takes 1010 + 310 ms, so eleven take about 14.5 seconds and fall within the window
    // of 30 that allows ten runs. The next quiet period is then 5000 ms: nothing after 4900, a run
    // after 5100.
    for (let count = 1; count <= 11; count++) {
      type(`0.${count}1`)
      await quote()
    }
    type('1')
    await pass(4900)
    expect(runs).toHaveLength(11)
    await pass(200)
    expect(runs).toHaveLength(12)
  })

  it('are not asked for a token of which only the id is known', async () => {
    vi.mocked(openapi.getToken).mockRejectedValue(new Error('down'))
    const {form, type} = await openForm()
    type('1')
    await pass(2000)
    // The pair holds both ids, but without the token records there is no question, so nothing is
    // asked until a later read succeeds.
    expect([runs, form().receive]).toMatchObject([[], {token: undefined, isError: true}])

    vi.mocked(openapi.getToken).mockImplementation(readToken)
    act(() => form().refresh.again())
    await pass(10)
    await quote()
    expect(runs[0]?.receiveToken).toMatchObject({symbol: 'USD', decimals: 6})
  })
})

// At 20 gwei the full slider leaves 0.02 for gas, so 1 becomes 0.98. A balance of 0.01 cannot
// spare that and is offered whole, with no fixed gas price. 37 percent of 1.23456789 is 0.45679,
// cut to 0.4567 and not rounded up, while 0.00005 keeps its digits, as four decimals would make it
// zero.
describe('the amount', () => {
  it.each([
    {balance: '1', percent: 100, amount: '0.98', gasPrice: 20e9},
    {balance: '0.01', percent: 100, amount: '0.01', gasPrice: undefined},
    {balance: '1.23456789', percent: 37, amount: '0.4567', gasPrice: undefined},
    {balance: '0.005', percent: 1, amount: '0.00005', gasPrice: undefined},
  ])('at $percent percent of $balance coins is $amount', async ({balance, percent, ...paid}) => {
    coins = balance
    const {form} = await openForm()
    // Without the second argument the slider is still held, which pauses the quotes however long
    // it takes.
    act(() => form().onChangeSlider(100))
    await pass(2000)
    expect(runs).toEqual([])
    act(() => form().onChangeSlider(percent, true))
    expect(form().paid).toMatchObject(paid)
    await quote()
  })

  it('at the maximum is sent at the gas price of this moment, in whole wei, and not at that of when the form opened', async () => {
    const {form, order} = await openForm()
    setGasPrice(30e9)
    // The 20 seconds bring the new price in. At 30 gwei 0.03 is left for gas, so 2 becomes 1.97.
    await pass(20_000)
    await pass(10)
    act(() => form().onChangeSlider(100, true))
    await quote()
    expect([order()?.request.gasPrice, form().paid.amount]).toEqual([30e9, '1.97'])

    // A fraction of a wei is rounded up. The cheaper gas changes the price of the order, but the
    // amount stays at 1.97.
    setGasPrice(5e9 + 0.2)
    await pass(20_000)
    await quote()
    expect([order()?.request.gasPrice, form().paid.amount]).toEqual([5e9 + 1, '1.97'])
  })

  it('follows a slider that was set before the balance came', async () => {
    coins = '0'
    const {form} = await openForm()
    // Half of nothing gives no amount, but the percent is kept and applied once the balance
    // changes: half of 8 is 4.
    act(() => form().onChangeSlider(50, true))
    coins = '8'
    act(() => form().refresh.again())
    await pass(10)
    expect(form().paid.amount).toBe('4')
  })

  it('takes only numbers, and goes with the account or the pay token', async () => {
    const {form, type, switchAccount} = await openForm()
    type('.')
    type('0,5')
    type('1e3')
    // The comma is read as a decimal point and 1e3 is refused, so 0.5 of 2 coins stands, a
    // quarter. Choosing the same pay token again keeps the amount; another token or account clears
    // it.
    expect([form().paid.amount, form().slider]).toEqual(['0.5', 25])
    act(() => form().setPayToken(getChainDefaultToken('ETH')))
    expect(form().paid.amount).toBe('0.5')
    act(() => form().setPayToken(dollarToken()))
    expect(form().paid.amount).toBe('')
    type('1')
    switchAccount({...alice, address: `0x${'b'.repeat(40)}`})
    expect([form().paid.amount, form().pay.record]).toEqual(['', undefined])
  })
})

it('starts on a pinned chain the first time, unless it was opened for a token, and later where it was left', async () => {
  preferenceService.setPreference({pinnedChain: ['BSC']})
  // With no stored chain the form may be moved to the pinned one. The second form gets its chain
  // from the route, which counts as chosen, and what it remembers is what the third one opens
  // with.
  swapService.setSelectedChain(null)
  expect((await openForm({})).form().chain).toBe('BSC')
  cleanup()
  swapService.setSelectedChain(null)
  expect((await openForm(PAIR)).form().chain).toBe('ETH')
  cleanup()
  expect((await openForm({})).form()).toMatchObject({chain: 'ETH', receive: {token: {symbol: 'USD'}}})
})
