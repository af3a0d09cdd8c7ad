/*
 * Checks a run of quotes from the question to the facts it returns, and the split between credible
 * and doubtful routes. The remote API, the allowance read and the statistics are spied on, while
 * the code between them is real. Each test sets the answers, then compares the routes shown, the
 * outcome and sometimes the requests sent.
 */
import {beforeEach, expect, it, vi} from 'vitest'
import {HttpError} from '@/core/foundation/api/fetchBody'
import {openapi} from '@/core/foundation/api/openapi'
import {stats} from '@/core/foundation/reports/stats'
import {tokenOf} from '@/core/foundation/tokens/testToken'
import {getERC20Allowance} from '@/core/provider/apiProvider'
import {type BridgeQuote, rankRoutes} from './BridgeQuote'
import {getBridgeQuotes} from './getBridgeQuotes'
import {dollarOn, offerOf, QUESTION, SPENDER} from './testRoutes'

// With `spy` the module keeps its real functions, but their calls are recorded and single ones can
// be given other answers.
vi.mock('@/core/provider/apiProvider', {spy: true})

const readRoutes = vi.spyOn(openapi, 'getBridgeQuoteV2')
const recommend = vi.spyOn(openapi, 'getRecommendFromToken')
const readAllowance = vi.mocked(getERC20Allowance)
const report = vi.spyOn(stats, 'report')
const down = new HttpError('network', 'down')

// Clearing forgets the calls but not the answers, so these two defaults are set again. Tests that
// start a run set the routes themselves.
beforeEach(() => {
  vi.clearAllMocks()
  recommend.mockResolvedValue({token_list: []})
  readAllowance.mockResolvedValue('0')
})

/**
 * Two aggregators are asked and the signal is never aborted, so every report goes out.
 */
async function run() {
  const shown: BridgeQuote[] = []
  const {signal} = new AbortController()
  const show = (quote: BridgeQuote) => void shown.push(quote)
  return {shown, ...(await getBridgeQuotes({question: QUESTION, aggregatorIds: ['a', 'b'], show, signal}))}
}

it('shows the whole routes whose allowance is known, whatever becomes of other aggregators', async () => {
  const nameless = offerOf('a', 3, {bridge: {id: 'x', name: '', logo_url: 'logo'}})
  const unreadable = offerOf('a', 2, {approve_contract_id: '0xdead'})
  // One promises nothing, one lacks its gas cost and one its fee: each alone is enough to leave a
  // route out.
  const figureless = [offerOf('a', 0), offerOf('a', 4, {gas_fee: undefined}), offerOf('a', 5, {ferno_fee: undefined})]
  // Aggregators are asked in the order of their ids, so the first answer goes to `a` and the
  // failure to `b`.
  readRoutes.mockResolvedValueOnce([nameless, ...figureless, unreadable, offerOf('a', 1)]).mockRejectedValueOnce(down)
  // The allowance is one unit short of the 1500000 to be paid, so approval is needed. For the
  // other spender the read fails, which drops that route.
  readAllowance.mockImplementation(async (_chain, _token, spender) =>
    spender === SPENDER ? '1499999' : Promise.reject(down),
  )

  expect(await run()).toMatchObject({shown: [{to_token_amount: 1, shouldApproveToken: true}], hasFailed: false})
  // 1.5000009 at six decimals is 1500000.9 units, cut to 1500000; 0.5 percent becomes 0.005.
  expect(readRoutes.mock.lastCall).toMatchObject([{from_token_raw_amount: '1500000', slippage: '0.005'}])
  expect(recommend).not.toHaveBeenCalled()
  const reports = report.mock.calls.map(([, facts]) => `${facts?.aggregatorIds} ${facts?.status}`)
  // A failed aggregator is reported twice, as `fail` and as `none`, and the whole run once under
  // the joined ids. Sorting makes the order of the answers irrelevant.
  expect(reports.sort()).toEqual(['a success', 'a,b success', 'b fail', 'b none'])
})

it.each<{when: string; answer: typeof openapi.getBridgeQuoteV2; hasFailed: boolean}>([
  {when: 'there is no route', answer: async () => [], hasFailed: false},
  {when: 'the pair is refused', answer: () => Promise.reject(new Error('not supported')), hasFailed: false},
  {
    when: 'one aggregator does not answer',
    // One aggregator's plain "nothing" does not settle the matter while the other might have had a
    // route.
    answer: async ({aggregator_id: id}) => (id === 'a' ? [] : Promise.reject(down)),
    hasFailed: true,
  },
  {when: 'no allowance can be read', answer: async () => [offerOf('a', 1)], hasFailed: true},
])('tells a failure from nothing when $when', async ({answer, hasFailed}) => {
  readRoutes.mockImplementation(answer)
  // Only the last case gets as far as reading an allowance; the others have no routes.
  readAllowance.mockRejectedValue(down)
  expect(await run()).toEqual({shown: [], hasFailed})
})

it('recommends another token only if the same value in it has a route', async () => {
  // The amount is converted by value: 1.5000009 at a price of 1, divided by 3, is 0.5000003, which
  // at two decimals is 50 units.
  const other = tokenOf('other', {price: 3, decimals: 2})
  recommend.mockResolvedValue({token_list: [other]})
  readRoutes.mockResolvedValue([])
  expect((await run()).recommendFromToken).toBeUndefined()

  readRoutes.mockImplementation(async ({from_token_id}) => (from_token_id === other.id ? [offerOf('a', 1)] : []))
  expect(await run()).toMatchObject({shown: [], recommendFromToken: other})
  expect(readRoutes.mock.lastCall).toMatchObject([{from_token_raw_amount: '50'}])
})

// The limit is 1.2 times the 1.5000009 paid, about 1.8. With the same symbol the counts are
// compared directly, so 1.49 passes and 15 does not. The dearer token is worth 1.49 × 3 = 4.47,
// above the limit; without a price the worth is 0, so nothing can be doubted.
it.each([
  {what: 'the same token at a wrong price', to: {price: 3}, promised: 1.49, isDoubtful: false},
  {what: 'far more of the same token, whose price is unknown', to: {price: 0}, promised: 15, isDoubtful: true},
  {what: 'as much of a dearer token', to: {price: 3, symbol: 'dear'}, promised: 1.49, isDoubtful: true},
  {what: 'a token whose price is unknown', to: {price: 0, symbol: 'new'}, promised: 15, isDoubtful: false},
])('doubts a route that promises $what: $isDoubtful', ({to, promised, isDoubtful}) => {
  const question = {...QUESTION, toToken: dollarOn('bsc', to)}
  expect(rankRoutes([offerOf('a', promised)], question, true).doubtful).toHaveLength(isDoubtful ? 1 : 0)
})
