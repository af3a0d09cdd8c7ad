// @vitest-environment happy-dom
import {act} from '@testing-library/react'
import {afterEach, beforeEach, expect, it, vi} from 'vitest'
import {openapi} from '@/core/foundation/api/openapi'
import {pass, renderQuery} from '@/core/foundation/query/renderQuery'
import {sleep} from '@/core/foundation/sleep'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {type BuyForm, useBuy} from './useBuy'

const REPLY_MS = 500
/**
 * The typing pause of `useBuyQuotes`, the reply and a little to spare: 1000 + 500 + 10 = 1510 ms.
 * It has to grow with `TYPING_PAUSE_MS`.
 */
const UNTIL_QUOTED = 1000 + REPLY_MS + 10
/**
 * Neither rising nor falling, so that the expected order can come only from sorting.
 */
const RATES = {low: 5, high: 12, middle: 7}

const getBuyQuote = vi.spyOn(openapi, 'getBuyQuote')

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(openapi, 'getToken').mockImplementation(async (_owner, _chain, id) => tokenOf(id))
  // The spy is made once for the file. Without the reset, calls of an earlier test would be
  // counted in the next.
  getBuyQuote.mockReset().mockImplementation(async ({usd_amount}) => {
    await sleep(REPLY_MS)
    return Object.entries(RATES).map(([id, rate]) => ({
      service_provider: {id, name: id, logo_url: ''},
      token_amount: rate * Number(usd_amount),
    }))
  })
  vi.spyOn(openapi, 'getBuyPaymentMethods').mockImplementation(async ({service_provider}) => {
    // One provider's failure must cost only its own payment methods, not the whole list of quotes.
    if (service_provider === 'middle') throw new Error('down')
    return [{logo_url: service_provider}]
  })
})
afterEach(() => void vi.useRealTimers())

function openForm() {
  // The hook's argument is the address, so `rerender` stands for a change of account.
  const {result, rerender} = renderQuery<string, BuyForm>(address => useBuy({address, region: 'DE'}), '0xa')
  const type = (text: string) => act(() => result.current.onPayMountChange(text))
  return {result, rerender, type}
}

it('asks once the typing has paused, in the chosen currency, and puts the best offer first', async () => {
  const {result, type} = openForm()
  // This has to come before the typing, as a change of currency empties the amount.
  act(() => result.current.switchCurrency('EUR'))
  type('1')
  // Shorter than the pause of 1000 ms, so the question about `1` is dropped before it reaches the
  // API.
  await pass(900)
  type('$10')
  // The dollar sign before was stripped, but this text is refused and the amount stays `10`.
  type('10x')
  await pass(UNTIL_QUOTED)

  expect(getBuyQuote.mock.calls).toEqual([
    [{user_addr: '0xa', country_code: 'DE', usd_amount: '10', currency_code: 'EUR', receive_token_uuid: 'eth:eth'}],
  ])
  expect(result.current.quotes?.map(quote => [quote.token_amount, quote.paymentMethod])).toEqual([
    [120, [{logo_url: 'high'}]],
    [70, undefined],
    [50, [{logo_url: 'low'}]],
  ])

  act(() => result.current.quotes?.slice(2).forEach(result.current.chooseQuote))
  expect(result.current.activeQuote?.service_provider.id).toBe('low')
  // A new round brings new quote objects. The choice is compared by identity, finds no match and
  // falls back to the best offer.
  act(() => result.current.refreshQuotes())
  await pass(UNTIL_QUOTED)
  expect(result.current.activeQuote?.service_provider.id).toBe('high')
})

it.each<[string, (form: BuyForm, setAccount: (address: string) => void) => void]>([
  ['amount', form => form.onPayMountChange('2')],
  ['currency', form => form.switchCurrency('EUR')],
  ['token', form => form.onToTokenChange(tokenOf('leaf'))],
  ['account', (_, setAccount) => setAccount('0xb')],
])('drops an answer that was asked for before the %s changed', async (input, change) => {
  const {result, rerender, type} = openForm()
  type('1')
  // The pause is over at 1000 ms and the request is out, with its answer due at 1500.
  await pass(1100)
  act(() => change(result.current, rerender))
  // Now it is 1600 ms: the old answer has come, while the new question still waits out its own
  // pause until 2100. A change of currency leaves no amount, hence no question and nothing
  // loading.
  await pass(REPLY_MS)
  expect(result.current).toMatchObject({activeQuote: undefined, noQuote: false, loading: input !== 'currency'})
})

it('buys nothing on a chain that the wallet does not know, where nobody would see it arrive', async () => {
  const {result, type} = openForm()
  act(() => result.current.onToTokenChange(tokenOf('leaf', {chain: 'nowhere'})))
  type('1')
  await pass(UNTIL_QUOTED)
  expect(getBuyQuote).not.toHaveBeenCalled()
  // The missing chain alone leaves the question undefined. The address and the amount are there,
  // so the form still says that there is no quote.
  expect(result.current).toMatchObject({question: undefined, noQuote: true})
})

it('asks nothing without an amount, and has no quote after a failure', async () => {
  const {result, type} = openForm()
  // `Number` makes 0 of the first two and `NaN` of the last, and none of them is greater than 0.
  for (const text of ['0', '0.', '.']) {
    type(text)
    await pass(UNTIL_QUOTED)
    expect(result.current).toMatchObject({amount: text, loading: false, noQuote: false})
  }
  expect(getBuyQuote).not.toHaveBeenCalled()

  getBuyQuote.mockRejectedValue(new Error('down'))
  // Without a leading zero it still counts as an amount, 0.5.
  type('.5')
  await pass(UNTIL_QUOTED)
  expect(result.current).toMatchObject({loading: false, noQuote: true, error: {message: 'down'}})
})
