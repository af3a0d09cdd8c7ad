// @vitest-environment happy-dom
import {act, waitFor} from '@testing-library/react'
import {atom} from 'jotai'
import {afterEach, beforeEach, expect, it, onTestFinished, vi} from 'vitest'
import {samplePreExec} from '@/core/actions/samples/explainSample'
import {openapi} from '@/core/foundation/api/openapi'
import type {GasAccountCheck} from '@/core/foundation/api/records/gasAccount'
import type {GasLevel, GaslessCheck} from '@/core/foundation/api/records/transactions'
import {CHAINS} from '@/core/foundation/chains/chainTable'
import {renderQuery} from '@/core/foundation/query/renderQuery'
import {toGasChange} from '@/core/gas/fees'
import {fast, gasMarket, normal, slow} from '@/core/gas/testGas'
import {toQuantity} from '@/core/gas/units'
import {requestETHRpc} from '@/core/provider/inApp/requestETHRpc'
import {alice} from '@/core/provider/testRequests'
import {pretendAppState} from '@/platform/appState'
import type {GasPayer} from '../footer/payerOf'
import type {GasWish} from './miniRequest'
import {useMiniReview} from './useMiniReview'

vi.mock('@/core/provider/inApp/requestETHRpc')

const COVERED: GasAccountCheck = {
  balance_is_enough: true,
  is_gas_account: true,
  chain_not_support: false,
  gas_account_cost: {total_cost: 1, estimate_tx_cost: 1, gas_cost: 1},
}

beforeEach(() => {
  vi.mocked(requestETHRpc).mockImplementation(async ({method}) =>
    method === 'eth_getBalance' ? toQuantity(1e18) : '0x7',
  )
  // All other questions fail, as they do offline.
  vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('offline'))
  vi.spyOn(openapi, 'gasMarketV2').mockResolvedValue(gasMarket())
  vi.spyOn(openapi, 'parseTx').mockResolvedValue({action: null, log_id: ''})
  vi.spyOn(openapi, 'preExecTx').mockResolvedValue(samplePreExec())
  vi.spyOn(openapi, 'gasLessTxsCheck').mockResolvedValue({is_gasless: true, promotion: {id: 'a', config: {}}})
  vi.spyOn(openapi, 'checkGasAccountTxs').mockResolvedValue(COVERED)
})
afterEach(() => void vi.restoreAllMocks())

function beginReview(wish: GasWish) {
  const txs = [{chainId: 1, from: alice.address, to: alice.address, data: '0x01'}]
  const request = {id: JSON.stringify(wish), txs, account: alice, directSubmit: true, shown: {}, wish: atom(wish)}
  return renderQuery(() => useMiniReview(request, CHAINS.ETH), undefined).result
}

/** Gives the review once a form could confirm it. */
async function renderReview(wish: GasWish) {
  const result = beginReview(wish)
  await waitFor(() => expect(result.current.isLoading).toBe(false))
  return result
}

const openReview = async (wish: GasWish) => (await renderReview(wish)).current

it.each<{chosen: string; wish: GasWish; isGasLess: boolean; isGasAccount: boolean}>([
  {chosen: 'nothing', wish: {}, isGasLess: false, isGasAccount: true},
  {chosen: 'the own coin', wish: {payer: 'native'}, isGasLess: false, isGasAccount: false},
  {chosen: 'free gas', wish: {payer: 'freeGas'}, isGasLess: true, isGasAccount: false},
])('begins with the payer of the earlier batch: $chosen', async ({wish, isGasLess, isGasAccount}) => {
  const review = await openReview(wish)
  expect(review.toItems()).toMatchObject([{delivery: {isGasLess, isGasAccount}}])
})

it.each<{
  chosen: GasPayer
  own: GasLevel
  account: GasLevel
  level: string
  isGasLess?: boolean
  isGasAccount?: boolean
}>([
  {chosen: 'gasAccount', own: normal, account: slow, level: 'normal'},
  {chosen: 'gasAccount', own: slow, account: normal, level: 'normal', isGasAccount: true},
  {chosen: 'gasAccount', own: normal, account: fast, level: 'fast', isGasAccount: true},
  {chosen: 'freeGas', own: normal, account: slow, level: 'fast', isGasLess: true},
  {chosen: 'native', own: normal, account: fast, level: 'normal'},
])('with $chosen, $own.level in coins and $account.level in the gas account, "fast" becomes $level', async test => {
  const {chosen, own, account, level, isGasLess = false, isGasAccount = false} = test
  const balance = toQuantity(own.price * 60_000)
  vi.mocked(requestETHRpc).mockImplementation(async ({method}) => (method === 'eth_getBalance' ? balance : '0x7'))
  vi.mocked(openapi.gasLessTxsCheck).mockResolvedValue({is_gasless: chosen === 'freeGas'})
  vi.mocked(openapi.checkGasAccountTxs).mockImplementation(async ({tx_list}) => ({
    ...COVERED,
    balance_is_enough: Number(tx_list[0]?.gasPrice) <= account.price,
  }))
  const review = await openReview({payer: chosen, gas: toGasChange(fast)})
  expect(review).toMatchObject({disabledProcess: false, draft: {selectedGas: {level}}})
  expect(review.toItems()).toMatchObject([{delivery: {isGasLess, isGasAccount}}])
})

it('hears whether free gas pays for the cheaper level before the gas account takes over', async () => {
  let answerLate = () => {}
  const lateOffer = new Promise<GaslessCheck>(resolve => {
    answerLate = () => resolve({is_gasless: true})
  })
  vi.mocked(requestETHRpc).mockResolvedValue('0x0')
  vi.mocked(openapi.gasLessTxsCheck).mockResolvedValueOnce({is_gasless: false}).mockReturnValueOnce(lateOffer)
  vi.mocked(openapi.checkGasAccountTxs)
    .mockResolvedValueOnce({...COVERED, balance_is_enough: false})
    .mockResolvedValueOnce(COVERED)
    // It is asked twice about each level, and free gas answers only then.
    .mockImplementationOnce(async () => {
      answerLate()
      return COVERED
    })
  const review = await openReview({payer: 'freeGas', gas: toGasChange(fast)})
  expect(review.toItems()).toMatchObject([{delivery: {isGasLess: true, isGasAccount: false}}])
})

it('tells the cost while the service has not yet said what the call does', async () => {
  vi.mocked(openapi.parseTx).mockReturnValue(new Promise(() => {}))
  const review = beginReview({})
  await waitFor(() => expect(review.current.batch).toHaveLength(1))
  expect(review.current.isLoading).toBe(true)
})

it('keeps the payer that was shown at the press, although another one could pay a moment later', async () => {
  vi.mocked(openapi.checkGasAccountTxs).mockResolvedValueOnce({...COVERED, balance_is_enough: false})
  const review = await renderReview({})
  act(() => review.current.choose({}))
  await waitFor(() => expect(review.current.gasPayment.canGotoUseGasAccount).toBe(true))
  expect(review.current.gasPayment.payer).toBe('native')
})

it('leaves no price of hours ago in an open sheet', async () => {
  const txs = [{chainId: 1, from: alice.address, to: alice.address, data: '0x01'}]
  const sheet = {id: 'sheet', txs, account: alice, shown: {}, wish: atom<GasWish>({gas: toGasChange(fast)})}
  const {result: review} = renderQuery(() => useMiniReview(sheet, CHAINS.ETH), undefined)
  await waitFor(() => expect(review.current.isLoading).toBe(false))

  act(() => pretendAppState('background'))
  vi.useFakeTimers({toFake: ['Date'], now: Date.now() + 3 * 3_600_000})
  onTestFinished(() => void vi.useRealTimers())
  let answer = (_levels: GasLevel[]) => {}
  vi.mocked(openapi.gasMarketV2).mockReturnValue(
    new Promise(resolve => {
      answer = resolve
    }),
  )
  act(() => pretendAppState('active'))
  await waitFor(() => expect(review.current.isLoading).toBe(true))
  answer(gasMarket().map(level => ({...level, price: 10 * level.price})))
  await waitFor(() => expect(review.current.isLoading).toBe(false))
  expect(review.current.toItems()).toMatchObject([{tx: {maxFeePerGas: toQuantity(10 * fast.price)}}])
})
